#pragma once

#include <QLineEdit>
#include <QStyledItemDelegate>

class QTreeView;

/// A text field that takes any pressed keys as a shortcut, even Tab, Return and Escape.
class ShortcutSettingsEditor : public QLineEdit
{
    Q_OBJECT

public:
    using QLineEdit::QLineEdit;

protected:
    bool event(QEvent *event) override;

private:
    void keyPressed(const QKeyEvent &event);

    bool m_isComplete = true; ///< the text is a shortcut, and stays when the keys are released
};

/// The editor for a cell: the shortcut, and buttons to accept and to clear it.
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

/// Edits shortcuts in the second column of a model, where Qt::UserRole is the key sequence. The model's setData() gets
/// the portable text of the new one.
class ShortcutSettingsDelegate : public QStyledItemDelegate
{
    Q_OBJECT

public:
    using QStyledItemDelegate::QStyledItemDelegate;

    /// Makes the view a plain list that is edited in place, sorted by its first column.
    static void installIn(QTreeView *list);

    QSize sizeHint(const QStyleOptionViewItem &option, const QModelIndex &index) const override;
    QWidget *createEditor(QWidget *parent, const QStyleOptionViewItem &option, const QModelIndex &index) const override;
    void setEditorData(QWidget *editor, const QModelIndex &index) const override;
    void setModelData(QWidget *editor, QAbstractItemModel *model, const QModelIndex &index) const override;
};
