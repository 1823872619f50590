#pragma once

#include <QAbstractListModel>
#include <QWidget>

class QLabel;
class QListView;

/// The steps by which the photo being edited has become what it is, after its initial settings.
class CSettingsHistoryModel : public QAbstractListModel
{
    Q_OBJECT

public:
    using QAbstractListModel::QAbstractListModel;

    /// Looks at the photo again.
    void createHistoryItems();
    /// Where it stands now.
    QModelIndex currentItem() const { return index(m_current); }

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : int(m_steps.size()) + 1; }
    QVariant data(const QModelIndex &index, int role = Qt::DisplayRole) const override;

private:
    QStringList m_steps;
    int m_current = 0;
};

/// Shows the history, under the photo's name; a click goes to that step.
class CSettingsHistoryWidget : public QWidget
{
    Q_OBJECT

public:
    explicit CSettingsHistoryWidget(QWidget *parent = nullptr);

    /// In a floating panel, which an action of the window shows and hides.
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
