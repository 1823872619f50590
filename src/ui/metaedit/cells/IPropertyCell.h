#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"
#include "ui/style/PlainToolTip.h"

#include <QObject>
#include <QVariant>

class QLabel;
class Settings;
class VersionAsset;

/// A row of the metadata panel: the name of a field, and a widget that shows what one photo has there. What the user enters goes to
/// that photo alone.
class IPropertyCell : public QObject
{
    Q_OBJECT

public:
    /// With both widgets.
    ~IPropertyCell() override;

    QLabel *propertyWidget() const { return m_label; }
    QWidget *valueWidget() const { return m_value; }
    QString property() const { return m_property; }

    /// Its metadata is loaded: see LoadedMetadata. Null for no photo. What is being typed for this photo stays.
    void update(const AssetPtr<VersionAsset> &version);
    virtual void setReadOnly(bool isReadOnly) { m_isReadOnly = isReadOnly; }
    /// What is being typed is done.
    virtual void clearFocus();

signals:
    void edited(const DbID &version, const Settings &change);

protected:
    /// `value` has the panel as its parent.
    IPropertyCell(const QString &property, QWidget *value);

    /// Shows what version() has.
    virtual void showValue() = 0;
    virtual bool isBeingTyped() const { return false; }
    bool eventFilter(QObject *watched, QEvent *event) override;

    const AssetPtr<VersionAsset> &version() const { return m_version; }
    bool canEdit() const { return m_version && !m_isReadOnly; }
    /// For people, or as it is stored.
    QString displayValue() const;
    QString rawValue() const;
    void commit(const QVariant &value);

    /// From now on a right click on the field's name offers what other photos have there.
    void enableSuggestions();
    virtual void takeSuggestion(const QString &) {}

private:
    void suggest();

    const QString m_property;
    QWidget *const m_value;
    QLabel *const m_label;
    bool m_isReadOnly = false;
    AssetPtr<VersionAsset> m_version;
    CatalogChores m_chores;
};
