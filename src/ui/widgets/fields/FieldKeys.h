#pragma once

#include <QKeySequence>
#include <QObject>

class QAbstractSpinBox;

/// Handles the keys of a number field beside the photo. Return and Escape end the typing and remove the focus, so that
/// the program's shortcuts work again. The field owns this object.
class FieldKeys : public QObject
{
    Q_OBJECT
public:
    explicit FieldKeys(QAbstractSpinBox *field);
    /// For event filters. If `event` asks whether a widget wants `key`, leaves the key to the program and returns true.
    static bool leave(QKeySequence::StandardKey key, QEvent *event);

signals:
    /// Emitted when the user presses Escape. The field shows its value again.
    void typingDropped();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    QAbstractSpinBox *const m_field;
};
