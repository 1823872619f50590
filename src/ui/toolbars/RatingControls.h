#pragma once

#include <QObject>

class QToolButton;

/// Ratings, colour labels, flags and quarter turns: does the work of all these actions, on the selected photos, and has those of the
/// tool bar show what the photo being edited has.
class RatingControls : public QObject
{
    Q_OBJECT

public:
    explicit RatingControls(QObject *parent);

    /// A click on it gives a red label or takes any away; its menu has them all.
    QToolButton *createLabelButton(QWidget *parent);
    void showPhoto();

private:
    void rate(int stars);
    void setLabel(int label);
    void setFlag(int flag);
    void rotate(int turns);

    QToolButton *m_labelButton = nullptr;
};
