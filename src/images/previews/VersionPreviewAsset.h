#pragma once

#include "images/previews/JpegSource.h"

/// The picture that the viewer shows until a version's own tiles are available.
class VersionPreviewAsset : public JpegSource
{
public:
    explicit VersionPreviewAsset(VersionAsset *version);

    QString caption() override { return QStringLiteral("VersionPreview"); }

protected:
    Candidates candidates() const override;
};
