#pragma once

#include "Pipe/sources/RowRenderer.h"

class IoDataAsset;
class JpegRowReader;

/// Decodes a JPEG into the tiles of the step "JpegSrc": a master's file at the stack's size, or a stored thumbnail or
/// preview. libjpeg reduces the image while it decodes.
class JpegRenderer : public RowRenderer
{
public:
    /// For the master of the stack's version.
    explicit JpegRenderer(const AssetPtr<TileStack> &stack);
    /// `reduction` may be 2, 4 or 8, to decode the picture at a half, a quarter or an eighth of its size.
    JpegRenderer(const AssetPtr<TileStack> &stack, int step, const AssetPtr<IoDataAsset> &data, int reduction = 1);
    ~JpegRenderer() override;

    /// Returns the size of the picture in the data, or (-1, -1) if there is none. May park if called in a run.
    static QSize readSize(const AssetPtr<IoDataAsset> &data, int reduction = 1);

protected:
    int open(TileStack &stack, Layout &layout) override;
    int readLines(int first, int end, quint8 *to) override;
    void close() override;
    const char *errorLine() const override { return "JpegReaderAsset::run() - JPEG code has signaled an error"; }

private:
    bool readLine(quint8 *to);

    const AssetPtr<IoDataAsset> m_data; // null for the master's file
    const int m_reduction;
    QByteArray m_bytes;
    std::unique_ptr<JpegRowReader> m_reader;
    QSize m_size;
    std::vector<quint8> m_line; // as decoded by libjpeg
};
