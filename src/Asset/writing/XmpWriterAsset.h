#pragma once

#include "tasks/io/IoAsset.h"

class ImageMasterAsset;

/// Writes a sidecar of one master in the background: either the program's own one with all versions, or the standard
/// one, which contains the metadata of the master's own version for other programs. Started by the XmpManager.
class XmpWriterAsset : public IoAsset
{
public:
    XmpWriterAsset(const DbID &master, bool ownFormat);

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("XmpWriter"); }

private:
    bool writeOwn(ImageMasterAsset &master, AutoUser &user);
    bool writeStandard(ImageMasterAsset &master, AutoUser &user);

    const DbID m_master;
    const bool m_ownFormat;
    std::atomic<bool> m_valid{false};
};
