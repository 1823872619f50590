// A raw file of an unknown camera.
#pragma once

#include "core/tiff/TiffWriter.h"

inline TiffWriter shotAt(quint32 focal)
{
    TiffWriter shot, exif;
    shot.setText(271, "Acme");
    shot.setText(272, "Two"); // there are no profiles for this camera
    exif.setText(36867, "2020:02:20 20:20:20");
    exif.setShorts(34855, {400});
    exif.setRationals(37386, {{focal, 1}});
    shot.setDirectories(34665, {exif});
    return shot;
}

/// Returns a grey raw file of a camera whose colours are sRGB.
inline QByteArray rawFile(quint32 width, quint32 height, quint32 focal, quint16 white = 16383)
{
    TiffWriter dng = shotAt(focal);
    dng.setLongs(256, {width});
    dng.setLongs(257, {height});
    dng.setShorts(258, {16});
    dng.setShorts(259, {1});
    dng.setShorts(262, {32803});
    dng.setShorts(277, {1});
    dng.setLongs(278, {height});
    dng.setBlock(273, 279, QByteArray(qsizetype(width * height * 2), '\x10'));
    dng.setBytes(50706, QByteArray("\1\4\0\0", 4), TiffType::Byte);
    dng.setShorts(50717, {white});
    dng.setShorts(33421, {2, 2});
    dng.setBytes(33422, QByteArray("\0\1\1\2", 4), TiffType::Byte);
    dng.setBytes(50710, QByteArray("\0\1\2", 3), TiffType::Byte);
    QList<TiffRational> matrix;
    for (const int value : {3241, -1537, -499, -969, 1876, 42, 56, -204, 1057})
        matrix += {value, 1000};
    dng.setSRationals(50721, matrix);
    dng.setRationals(50728, QList<TiffRational>(3, {1, 1}));
    return dng.toBlock();
}
