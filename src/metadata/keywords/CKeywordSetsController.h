#pragma once

#include "metadata/sets/NamedSets.h"

/// The user's keyword sets. Their entries are paths of keywords, which CKeywordsController keeps up to date.
class CKeywordSetsController : public NamedSets
{
    Q_OBJECT
public:
    CKeywordSetsController() : NamedSets({"keywordSets.xml", "CKeywordSet", "keywordList", true}) {}

    /// Replaces the path of a keyword and of all keywords below it.
    void updateKeywordPath(const QString &before, const QString &now);
    /// Removes a keyword, with all below it, from all sets.
    void keywordDeleted(const QString &path) { updateKeywordPath(path, {}); }
};
