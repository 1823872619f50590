#pragma once

#include "metadata/keywords/CKeywordsController.h"

class QAction;

/// The keys that the user has given to keywords and sets. They work in the main window.
class KeywordShortcuts : public QObject
{
    Q_OBJECT
public:
    KeywordShortcuts(CKeywordsController &keywords, QObject *parent);

    /// Whether a key may be given away: if something has it, the user decides.
    static bool makeFree(const QKeySequence &key);

signals:
    void keywordPressed(const QString &path);
    void setPressed(int id);

private:
    struct Key
    {
        QKeySequence key;
        QString name; ///< of a keyword its path
        int set;      ///< 0 for a keyword
        bool operator==(const Key &) const = default;
    };
    static void collect(const CKeyword &keyword, QList<Key> &keys);
    void registerActions();
    void addKind(const QString &kind, bool isSet);
    void takeKey(const QString &name, bool isSet);

    CKeywordsController &m_keywords;
    QList<Key> m_keys;
    QList<QAction *> m_actions;
};
