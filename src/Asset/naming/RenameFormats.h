#pragma once

#include <QCoreApplication>
#include <QMap>
#include <QString>

/// The naming templates that users keep under names, in a file of their folder for each language.
class RenameFormats
{
    Q_DECLARE_TR_FUNCTIONS(RenameFormats)
public:
    RenameFormats() { load(); }

    void load();
    bool save() const;

    /// Does nothing without a name.
    void add(const QString &name, const QString &format, bool save);
    void remove(const QString &name, bool save);
    /// Null if there is none.
    QString format(const QString &name) const { return m_formats.value(name.trimmed()); }
    const QMap<QString, QString> &formats() const { return m_formats; }

    enum Use { ForFiles, ForRenaming, ForCaptions };
    /// What a template may hold, for the tool tips of all fields that take one. Who renames photos says where [rseq] begins; captions count nothing.
    static QString words(Use use = ForFiles);

private:
    static QString file();

    QMap<QString, QString> m_formats; ///< by name
};
