#pragma once

#include <QString>

/// A step that can be undone. Its type names the kind of step; no two kinds share one.
class UndoCommand
{
public:
    using CommandType = unsigned;

    explicit UndoCommand(CommandType type, const QString &text = QString()) : m_type(type), m_text(text) {}
    virtual ~UndoCommand() = default;

    CommandType commandType() const { return m_type; }
    QString text() const { return m_text; }
    virtual int category() const { return 0; }

    /// A new type: the one asked for, or, when that is taken, one above all others. Call it once for each kind of step, and
    /// keep the result in a static.
    static CommandType registerCommand(CommandType wish);
    static const CommandType InitType;

private:
    CommandType m_type;
    QString m_text;
};
