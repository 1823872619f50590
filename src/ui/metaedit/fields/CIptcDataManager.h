#pragma once

#include "metadata/fields/CIptcDataSetController.h"

#include <QPointer>

class CIptcDataManagerWidget;
class CIptcDataSetModel;

/// The user's metadata sets, which all windows share, and the window in which the user edits them.
class CIptcDataManager : public QObject
{
    Q_OBJECT
public:
    /// Exists as long as the desk.
    static CIptcDataManager &instance();

    CIptcDataSetController &sets() { return m_sets; }
    CIptcDataSetModel *setModel() const { return m_model; }
    void showView();

private:
    explicit CIptcDataManager(QObject *parent);

    CIptcDataSetController m_sets;
    CIptcDataSetModel *const m_model;
    QPointer<CIptcDataManagerWidget> m_view;
};
