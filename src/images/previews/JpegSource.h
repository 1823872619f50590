#pragma once

#include "tasks/io/IoDataAsset.h"

#include <QSize>

class TileStack;
class VersionAsset;

/// A picture that represents a version until its own tiles are available: a JPEG that the program has stored for it, or
/// else the one that the camera has embedded in its file. This asset only chooses the JPEG and determines its size.
/// Classes that show it have it decoded.
class JpegSource : public Asset
{
public:
    enum Kind {
        Undecided, ///< not chosen yet, or reset since
        None,
        Stored,   ///< by the version's writer, in Adobe RGB
        Original, ///< from the camera, treated as sRGB
        Live,     ///< no JPEG: the version's own tiles
    };
    struct Choice
    {
        Kind kind = Undecided;
        AssetPtr<IoDataAsset> jpeg;
        QSize size;        ///< after decoding
        int reduction = 1; ///< see JpegRenderer
        int workingSpace() const { return kind == Stored ? 0 : 1; } ///< of the JPEG; see ICCManager::workingSpace()
    };

    /// Large pictures are reduced until their longer side is at most twice as long as `side`.
    JpegSource(VersionAsset *version, Allocator *allocator, int side);

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;

    Choice choice() const;
    /// Creates a stack that shows the JPEG. Null if there is none.
    AssetPtr<TileStack> tileStack() const;
    /// Discards the choice. The next request chooses again.
    void reset();

protected:
    AssetPtr<VersionAsset> version() const;
    using Candidates = QList<std::pair<Kind, BaseAssetPtr>>;
    /// Returns IoDataAssets, the best one first.
    virtual Candidates candidates() const = 0;
    virtual bool wantsLive() { return false; }
    void resetLocked();

    bool m_valid = false; // protected by the wait list, like all members here
    Choice m_choice;

private:
    bool isThere(const AssetPtr<IoDataAsset> &jpeg, AutoUser &user);

    const int m_side;
    bool m_resetPending = false; ///< the current run starts over
    int m_failed = 0;            ///< of the run: number of candidates that have failed
};
