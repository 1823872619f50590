#pragma once

#include <QIODevice>

#include <memory>
#include <vector>

/// A block of memory as a file. One opened for writing grows as needed, into memory of its own: a block that somebody
/// gave it is never freed unasked. One for reading never grows, whatever a damaged file has it seek to.
class MemoryFile : public QIODevice
{
public:
    /// An empty file.
    MemoryFile();
    /// A file over the caller's block, of which `length` bytes are its content.
    MemoryFile(char *block, qint64 size, qint64 length);

    char *data() const { return m_data; }
    /// The block becomes the caller's, to be freed by delete[], unless it was before.
    char *takeData();

    bool isSequential() const override { return false; }
    qint64 size() const override { return m_length; }
    bool seek(qint64 position) override;

protected:
    qint64 readData(char *to, qint64 length) override;
    qint64 writeData(const char *from, qint64 length) override;

private:
    void makeRoom(qint64 size);

    std::unique_ptr<char[]> m_own;
    char *m_data;
    qint64 m_capacity;
    qint64 m_length;
};
