// What the program's own code throws. The class tells the kind of failure, the message is for people.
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

/// A mistake of the program itself.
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

/// The user has ended the work: not a failure, so nobody is told.
class CancellationException : public HDRException
{
};

class NotSupportedException : public HDRException
{
};

/// A photo without a time can't be put into a bracket.
class MissingTimeInfoException : public HDRException
{
};

/// Holds what the code takes for granted. In loops over pixels: once a row.
inline void check(bool condition, const char *text)
{
    if (!condition) [[unlikely]]
        throw LogicException(QString::fromLatin1(text));
}
