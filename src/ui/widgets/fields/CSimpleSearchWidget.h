#pragma once

#include "ui/desk/ContainerPanel.h"

#include <QLineEdit>

/// The field in which the user searches all catalogs. Return searches; state() is what is searched for.
class CSimpleSearchWidget : public QLineEdit, public ContainerPanel
{
    Q_OBJECT
public:
    explicit CSimpleSearchWidget(QWidget *parent = nullptr);

    /// Searches nothing.
    void setSearchString(const QString &text) { setText(text); }
    QString searchString() const { return text(); }

    QVariant state() const override { return text(); }
    void setState(const QVariant &state) override;

public slots:
    /// The user wants to see what was there before the search.
    void clear();

protected:
    bool event(QEvent *event) override;

private:
    void search();
};
