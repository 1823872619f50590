#pragma once

#include "metadata/keywords/CKeywordsController.h"

class QAction;

/// The shortcuts that the user has assigned to keywords and sets. They work in the main window.
class KeywordShortcuts : public QObject
{
    Q_OBJECT
public:
    KeywordShortcuts(CKeywordsController &keywords, QObject *parent);

    /// Returns true if the key is free. If it is in use, asks the user whether it may be taken from its owner.
    static bool makeFree(const QKeySequence &key);

signals:
    void keywordPressed(const QString &path);
    void setPressed(int id);

private:
    struct Key
    {
        QKeySequence key;
        QString name; ///< the path of a keyword, or the name of a set
        int set;      ///< the set's ID; 0 for a keyword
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
