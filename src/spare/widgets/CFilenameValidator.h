#pragma once

#include <QValidator>

/// For the name of a file that is to be made in a folder, without its ending. One that is taken can be typed, but not accepted; fixup()
/// numbers it.
class CFilenameValidator : public QValidator
{
    Q_OBJECT
public:
    CFilenameValidator(QObject *parent, const QString &folder, const QString &extension);

    State validate(QString &text, int &pos) const override;
    void fixup(QString &text) const override;

private:
    bool isTaken(const QStringList &entries, const QString &text) const;

    const QString m_folder, m_extension;
};
