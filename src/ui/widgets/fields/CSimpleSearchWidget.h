#pragma once

#include "ui/desk/ContainerPanel.h"

#include <QLineEdit>

/// The field in which the user searches all catalogs. Return starts the search; state() returns the text to search for.
class CSimpleSearchWidget : public QLineEdit, public ContainerPanel
{
    Q_OBJECT
public:
    explicit CSimpleSearchWidget(QWidget *parent = nullptr);

    /// Sets the text without searching.
    void setSearchString(const QString &text) { setText(text); }
    QString searchString() const { return text(); }

    QVariant state() const override { return text(); }
    void setState(const QVariant &state) override;

public slots:
    /// Ends the search. The browser shows again what it showed before.
    void clear();

protected:
    bool event(QEvent *event) override;

private:
    void search();
    void markWord();

    bool m_isMarkedBySearch = false;
};
