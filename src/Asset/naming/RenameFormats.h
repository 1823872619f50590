#pragma once

#include <QCoreApplication>
#include <QMap>
#include <QString>

/// The naming templates that users have saved, in a file in their folder for each language.
class RenameFormats
{
    Q_DECLARE_TR_FUNCTIONS(RenameFormats)
public:
    RenameFormats() { load(); }

    void load();
    bool save() const;

    /// Does nothing if the name is empty.
    void add(const QString &name, const QString &format, bool save);
    void remove(const QString &name, bool save);
    /// Null if there is no such template.
    QString format(const QString &name) const { return m_formats.value(name.trimmed()); }
    const QMap<QString, QString> &formats() const { return m_formats; }

    enum Use { ForFiles, ForRenaming, ForCaptions };
    /// Describes the tokens, for the tool tips of all fields that take a template. ForRenaming: the user chooses where
    /// [rseq] begins. ForCaptions: without counters.
    static QString words(Use use = ForFiles);

private:
    static QString file();

    QMap<QString, QString> m_formats; ///< by name
};
