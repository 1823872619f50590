#pragma once

#include <QAbstractListModel>
#include <QWidget>

class QLabel;
class QListView;

/// The history of the photo being edited: its initial settings, and the steps since then.
class CSettingsHistoryModel : public QAbstractListModel
{
    Q_OBJECT

public:
    using QAbstractListModel::QAbstractListModel;

    /// Reads the photo's history again.
    void createHistoryItems();
    /// The step whose settings the photo has now.
    QModelIndex currentItem() const { return index(m_current); }

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : int(m_steps.size()) + 1; }
    QVariant data(const QModelIndex &index, int role = Qt::DisplayRole) const override;

private:
    QStringList m_steps;
    int m_current = 0;
};

/// Shows the photo's name and its history. A click on a step restores the settings after it.
class CSettingsHistoryWidget : public QWidget
{
    Q_OBJECT

public:
    explicit CSettingsHistoryWidget(QWidget *parent = nullptr);

    /// Creates a floating panel with this widget, and connects it to the action that shows and hides it.
    static void createPanel(QWidget *window);

protected:
    void showEvent(QShowEvent *event) override;

private:
    void update();
    void revertToHistory(int row);

    CSettingsHistoryModel *const m_model;
    QLabel *const m_photo;
    QListView *const m_list;
    bool m_isUpdating = false;
};
