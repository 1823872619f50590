#pragma once

#include "Pipe/sources/RowRenderer.h"

class IoDataAsset;
class JpegRowReader;

/// Decodes a JPEG into the tiles of the "JpegSrc" step: a master's file at the stack's size, or a stored thumbnail or
/// preview. libjpeg reduces while it decodes.
class JpegRenderer : public RowRenderer
{
public:
    /// For the master of the stack's version.
    explicit JpegRenderer(const AssetPtr<TileStack> &stack);
    /// The picture can be decoded at a half, a quarter or an eighth of its size: then `reduction` is 2, 4 or 8.
    JpegRenderer(const AssetPtr<TileStack> &stack, int step, const AssetPtr<IoDataAsset> &data, int reduction = 1);
    ~JpegRenderer() override;

    /// Of the picture in the data; (-1, -1) when there is none. In a run it may park.
    static QSize readSize(const AssetPtr<IoDataAsset> &data, int reduction = 1);

protected:
    int open(TileStack &stack, Layout &layout) override;
    int readLines(int first, int end, quint8 *to) override;
    void close() override;
    const char *errorLine() const override { return "JpegReaderAsset::run() - JPEG code has signaled an error"; }

private:
    bool readLine(quint8 *to);

    const AssetPtr<IoDataAsset> m_data; // null: the master's
    const int m_reduction;
    QByteArray m_bytes;
    std::unique_ptr<JpegRowReader> m_reader;
    QSize m_size;
    std::vector<quint8> m_line; // as it is decoded
};
