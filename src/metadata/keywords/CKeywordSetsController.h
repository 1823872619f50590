#pragma once

#include "metadata/sets/NamedSets.h"

/// The user's keyword sets. Their entries are paths of his keywords; CKeywordsController has them follow.
class CKeywordSetsController : public NamedSets
{
    Q_OBJECT
public:
    CKeywordSetsController() : NamedSets({"keywordSets.xml", "CKeywordSet", "keywordList", true}) {}

    /// A keyword has another path now, and so have all below it.
    void updateKeywordPath(const QString &before, const QString &now);
    /// All sets lose it, with what stood below.
    void keywordDeleted(const QString &path) { updateKeywordPath(path, {}); }
};
