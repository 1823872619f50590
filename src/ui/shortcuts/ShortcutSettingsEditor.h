#pragma once

#include <QLineEdit>
#include <QStyledItemDelegate>

class QTreeView;

/// Takes whatever keys are pressed in it as a shortcut, Tab, Return and Escape too.
class ShortcutSettingsEditor : public QLineEdit
{
    Q_OBJECT

public:
    using QLineEdit::QLineEdit;

protected:
    bool event(QEvent *event) override;

private:
    void keyPressed(const QKeyEvent &event);

    bool m_isComplete = true; ///< what is shown stays when the keys are released
};

/// The editor that is laid over a cell: the key, and buttons to accept and to clear it.
class CShortcutWidget : public QWidget
{
    Q_OBJECT

public:
    explicit CShortcutWidget(QWidget *parent);

    void setText(const QString &text) { m_edit->setText(text); }
    QString text() const { return m_edit->text(); }

public slots:
    void clear() { m_edit->clear(); }

signals:
    void accepted();

private:
    ShortcutSettingsEditor *const m_edit;
};

/// For a column of shortcuts, the second of its model. Qt::UserRole is the key there; the model is given the portable text of a new one.
class ShortcutSettingsDelegate : public QStyledItemDelegate
{
    Q_OBJECT

public:
    using QStyledItemDelegate::QStyledItemDelegate;

    /// Makes a view a plain list that is edited in place, sorted by its first column.
    static void installIn(QTreeView *list);

    QSize sizeHint(const QStyleOptionViewItem &option, const QModelIndex &index) const override;
    QWidget *createEditor(QWidget *parent, const QStyleOptionViewItem &option, const QModelIndex &index) const override;
    void setEditorData(QWidget *editor, const QModelIndex &index) const override;
    void setModelData(QWidget *editor, QAbstractItemModel *model, const QModelIndex &index) const override;
};
