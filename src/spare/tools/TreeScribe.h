#pragma once

#include "core/props/XMLPropertyScribe.h"

/// Stores an ITreeObject with all nodes below it. Children are elements inside that of their parent.
class TreeScribe : public CXMLPropertyScribe
{
    Q_OBJECT
public:
    using CXMLPropertyScribe::CXMLPropertyScribe;

protected:
    bool exportObject(const QObject *object, QDomElement &parent) override;
    bool importObject(QObject *object, QDomElement &element) override;
};
