#pragma once

#include "ui/metaedit/cells/IPropertyCell.h"

#include <QComboBox>
#include <QIcon>

class CIconButton;

/// The choice of a lens, from those that fit the camera.
class CComboPropertyCell : public IPropertyCell
{
    Q_OBJECT
public:
    CComboPropertyCell(const QString &property, QWidget *parent);

private:
    class Choice;
    void showValue() override;
    void addItems(const QStringList &texts);
    void fill();
    void choose();

    QComboBox *const m_choice;
    bool m_isFilled = false;
};

/// A row of buttons, which stand for the values from 0.
class ButtonPropertyCell : public IPropertyCell
{
    Q_OBJECT

protected:
    struct Button
    {
        const char *off, *on;
        QString toolTip;
    };
    ButtonPropertyCell(const QString &property, QWidget *parent, const QList<Button> &buttons);
    virtual bool isLit(int button, int value) const { return button == value; }

private:
    void showValue() override;
    void light(int value);
    void choose(int value);

    struct ButtonIcons
    {
        CIconButton *button;
        QIcon off, on;
    };
    QList<ButtonIcons> m_buttons;
};

class CRatingPropertyCell : public ButtonPropertyCell
{
    Q_OBJECT
public:
    CRatingPropertyCell(const QString &property, QWidget *parent);

private:
    bool isLit(int button, int value) const override { return button <= value; }
};

class CLabelControlPropertyCell : public ButtonPropertyCell
{
    Q_OBJECT
public:
    CLabelControlPropertyCell(const QString &property, QWidget *parent);
};

class CTagControlPropertyCell : public ButtonPropertyCell
{
    Q_OBJECT
public:
    CTagControlPropertyCell(const QString &property, QWidget *parent);
};
