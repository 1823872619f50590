#pragma once

#include <QValidator>

/// Validates the name of a new file in a folder, without its extension. A name that is taken can be typed, but not
/// accepted. fixup() adds a number to it.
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
