#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "options/list/OptionList.h"

#include <QObject>

/// What the options of the photo being edited will be after a reset. That is found out on a worker.
class ResetValues : public QObject
{
    Q_OBJECT
public:
    explicit ResetValues(QObject *parent = nullptr);

    /// Nothing until it is known.
    const std::optional<OptionList> &options() const { return m_options; }

signals:
    void changed();

private:
    void follow();

    BaseAssetPtr m_photo;
    std::optional<OptionList> m_options;
    CatalogChores m_chores;
};
