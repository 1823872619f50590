#pragma once

#include "tasks/io/IoDataAsset.h"

#include <QSize>

class TileStack;
class VersionAsset;

/// A picture that stands for a version before its own tiles are there: a JPEG that the program has stored for it, or else what
/// the camera has put into its file. This asset chooses, and knows the size; who shows it has it decoded.
class JpegSource : public Asset
{
public:
    enum Kind {
        Undecided, ///< not chosen yet, or reset since
        None,
        Stored,   ///< by the version's writer, in Adobe RGB
        Original, ///< the camera's, taken for sRGB
        Live,     ///< no JPEG: the version's own tiles
    };
    struct Choice
    {
        Kind kind = Undecided;
        AssetPtr<IoDataAsset> jpeg;
        QSize size;        ///< as it is decoded
        int reduction = 1; ///< see JpegRenderer
        int workingSpace() const { return kind == Stored ? 0 : 1; } ///< of the JPEG; see ICCManager::workingSpace()
    };

    /// Of large pictures no side is decoded longer than twice `side`.
    JpegSource(VersionAsset *version, Allocator *allocator, int side);

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;

    Choice choice() const;
    /// A new stack that shows the JPEG; null without one.
    AssetPtr<TileStack> tileStack() const;
    /// Chooses anew when next asked.
    void reset();

protected:
    AssetPtr<VersionAsset> version() const;
    using Candidates = QList<std::pair<Kind, BaseAssetPtr>>;
    /// Of IoDataAssets, the best first.
    virtual Candidates candidates() const = 0;
    virtual bool wantsLive() { return false; }
    void resetLocked();

    bool m_valid = false; // with the wait list locked, like all here
    Choice m_choice;

private:
    bool isThere(const AssetPtr<IoDataAsset> &jpeg, AutoUser &user);

    const int m_side;
    bool m_resetPending = false; ///< the run that is under way starts over
    int m_failed = 0;            ///< of the run: so many candidates are out
};
