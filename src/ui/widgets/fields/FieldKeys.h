#pragma once

#include <QKeySequence>
#include <QObject>

class QAbstractSpinBox;

/// For a number field beside the photo: Return and Escape end the typing and give the keys back to the program, whose undo and redo
/// work meanwhile, too. Belongs to the field.
class FieldKeys : public QObject
{
    Q_OBJECT
public:
    explicit FieldKeys(QAbstractSpinBox *field);
    /// For event filters: whether it was this key, which now is the program's.
    static bool leave(QKeySequence::StandardKey key, QEvent *event);

signals:
    /// By Escape. The field shows its value again.
    void typingDropped();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    QAbstractSpinBox *const m_field;
};
