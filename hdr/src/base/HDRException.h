// The base class of all exceptions of the program. The class tells the kind of failure, the message is for the user.
#pragma once

#include <QByteArray>
#include <QString>

#include <exception>

class HDRException : public std::exception
{
public:
    HDRException() = default;
    explicit HDRException(const QString &message) : m_message(message), m_bytes(message.toLatin1()) {}

    QString message() const { return m_message; }
    const char *what() const noexcept override { return m_bytes.constData(); }

private:
    QString m_message;
    QByteArray m_bytes;
};

/// A programming error.
class LogicException : public HDRException
{
public:
    using HDRException::HDRException;
};

class InvalidArgumentException : public LogicException
{
public:
    using LogicException::LogicException;
};

class IOException : public HDRException
{
public:
    using HDRException::HDRException;
};

class OutOfMemoryException : public HDRException
{
public:
    OutOfMemoryException() : HDRException(QStringLiteral("out of memory")) {}
};

/// The user has cancelled the work. This isn't a failure, so no message is shown.
class CancellationException : public HDRException
{
};

class NotSupportedException : public HDRException
{
};

/// A photo without a time can't be assigned to a bracket.
class MissingTimeInfoException : public HDRException
{
};

/// Throws a LogicException if an assumption of the code is wrong. In loops over pixels, call it once per row.
inline void check(bool condition, const char *text)
{
    if (!condition) [[unlikely]]
        throw LogicException(QString::fromLatin1(text));
}
