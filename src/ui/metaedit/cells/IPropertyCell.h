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

/// A row of the metadata panel: the name of a field, and a widget that shows the field's value in one photo. Edits
/// change only this photo, even if several photos are selected.
class IPropertyCell : public QObject
{
    Q_OBJECT

public:
    /// Also deletes both widgets.
    ~IPropertyCell() override;

    QLabel *propertyWidget() const { return m_label; }
    QWidget *valueWidget() const { return m_value; }
    QString property() const { return m_property; }

    /// Shows the value of a photo, whose metadata has to be loaded (see LoadedMetadata), or no value if `version` is
    /// null. Text that is being typed for the same photo is kept.
    void update(const AssetPtr<VersionAsset> &version);
    virtual void setReadOnly(bool isReadOnly) { m_isReadOnly = isReadOnly; }
    /// Ends the typing.
    virtual void clearFocus();

signals:
    void edited(const DbID &version, const Settings &change);

protected:
    /// `value`: a child of the panel.
    IPropertyCell(const QString &property, QWidget *value);

    /// Shows the value of version().
    virtual void showValue() = 0;
    virtual bool isBeingTyped() const { return false; }
    bool eventFilter(QObject *watched, QEvent *event) override;

    const AssetPtr<VersionAsset> &version() const { return m_version; }
    bool canEdit() const { return m_version && !m_isReadOnly; }
    /// The value as the user sees it, and as it is stored.
    QString displayValue() const;
    QString rawValue() const;
    void commit(const QVariant &value);

    /// Adds a context menu to the field's name that offers the values of other photos.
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
