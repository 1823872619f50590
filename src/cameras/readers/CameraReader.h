#pragma once

#include "cameras/MosaicTiles.h"
#include "cameras/readers/CameraFacts.h"
#include "color/Matrix3.h"
#include "color/profiles/EmbeddedProfile.h"
#include "tasks/assets/AssetPtr.h"
#include "tasks/strips/TBufferedPointer.h"

#include <QMutex>

#include <memory>
#include <vector>

class BImage;
class ExifList;
class QIODevice;
class Tiffer;
class TmTask;
class UnCompressedRawDataAsset;

/// Reads one photo: a raw file, a TIFF or a JPEG. It says what the file holds (metadata, camera, size, profile), and hands
/// out its embedded pictures and, of raw files, its samples. CameraReaderFactory picks the class and makes the object.
///
/// Making a reader touches no file. Ask it for the metadata with readExif(), or give it metadata that the catalog kept with
/// parseMaker(); then call setupFromExif(). These may be called again with any list: from the first success on the public
/// members stay as they are, so that any number of threads may read them. Let one thread at a time make these calls. Files
/// are open only during a call. For a file that has changed, make a new reader.
///
/// A new kind of reader implements learn(), and what its files have of embedded pictures, data and colours.
class CameraReader
{
public:
    /// What decompressRawData() gives, and what the pipeline gets as its source.
    enum eDataFormat {
        Mosaic = 0,   ///< one sample for each cell of the sensor, in rows of `rawWidth`
        RawRgb = 1,   ///< raw data with all colours: in each row first all reds, then all greens, then all blues
        Rendered = 2, ///< a TIFF or JPEG, which the pipeline decodes itself
    };

    /// The white level of decoded samples. Brighter ones may follow, where balancing lifts them.
    static constexpr int sampleWhite = 16383;

    explicit CameraReader(const BString &path);
    virtual ~CameraReader();
    CameraReader(const CameraReader &) = delete;
    CameraReader &operator=(const CameraReader &) = delete;

    BString fileName() const { return m_fileName; }
    /// Where the file is now: it may have been moved. Not while others use the reader.
    void setFileName(const BString &path) { m_fileName = path; }
    /// The stored name of the kind of reader, such as "GenericJpeg" or "CanonCR2".
    BString qualName() const { return m_qualName; }

    // --- Metadata

    /// All that the file says. Null when it can't be read, or is no photo of this kind.
    std::unique_ptr<ExifList> readExif();
    /// Learns from the file what stored metadata doesn't tell, such as size and profile, and puts it into the list, unless
    /// that is null. 0, or -1 when the file can't be read.
    int parseMaker(ExifList *list);
    /// Learns camera, sensitivity and levels from the list.
    void setupFromExif(const ExifList *list);
    /// Why the file can't be shown, for the user. Some files have metadata all the same. Empty when all is well.
    QString problem() const { return m_problem; }
    /// A part of the picture turned out to be missing when it was decoded. Any thread may find that.
    bool isDamaged() const { return m_isDamaged; }
    void noteDamage() const { m_isDamaged = true; }

    BString make() const { return m_make; }
    BString model() const { return m_model; }
    BString software() const { return m_software; }
    /// Make and model as a key, in lower case: "canon_canon_eos_30d".
    BString noiseName() const { return m_noiseName.lower(); }
    virtual BString fileType() const;
    int bitDepth() const { return m_bitDepth; }
    /// A checksum of some of the pixels as they lie in the file: programs that change its metadata leave these as they are. Empty
    /// when they can't be read, or tell nothing.
    QString pixelCheck() const;
    virtual bool isRAW() const { return false; }

    // --- Embedded pictures, as whole JPEG files. False when there is none.

    /// A small picture, made from the preview if need be.
    virtual bool extractJpegThumb(QByteArray &jpeg) const;
    /// The same, but no finished picture is decoded for it: that takes as long as all else that is done with such a file.
    virtual bool extractStoredThumb(QByteArray &jpeg) const { return extractJpegThumb(jpeg); }
    virtual bool extractJpegPreview(QByteArray &jpeg) const;

    // --- Data

    /// The file's bytes, for decompressRawData() or the pipeline. Only reads; meant for an io task.
    virtual bool extractRawData(TBufferedPointer<unsigned char> &bytes) const;
    /// Decodes what extractRawData() gave: black at 0, white at `sampleWhite`, balanced as shot. Throws BError when it fails,
    /// or when nobody wants the task any more.
    virtual bool decompressRawData(TBufferedPointer<unsigned short> &samples, const TBufferedPointer<unsigned char> &bytes,
                                   int *bitsPerSample, TmTask *task) const;

    // --- A mosaic's way into a picture

    /// The colour of a cell, counted from the corner of `imageRect`: 0 red, 1 green, 2 blue, 3 the green beside blue.
    int getRawRGB(int row, int column) const;
    /// Fills an image of three planes, padding included, with the picture at 1/2^mip of its size, mip being 1 or more. Its
    /// pixel (0, 0) is the picture's `origin` at that size.
    bool binTile(const TBufferedPointer<unsigned short> &samples, QPoint origin, int mip, BImage &rgb) const;
    /// The same at full size, for X-Trans sensors alone: Bayer mosaics are the pipeline's affair.
    bool demosaicTile(const TBufferedPointer<unsigned short> &samples, QPoint origin, BImage &rgb) const;

    // --- Colour

    /// The name of the camera's own profile, which profileData() holds; empty for rendered files.
    BString getCameraProfileNew(int) const { return isRAW() ? m_profileName : BString(); }
    BString profileName() const { return m_profileName; }
    QByteArray profileData() const { return m_profileData; }
    /// What to assume for a file without a profile.
    virtual BString defaultProfile() const { return {}; }

    /// From the colours of balanced pictures to XYZ with D50 as white, for lights and their temperatures.
    virtual Matrix3 toXyz() const;
    /// The multipliers that the camera profile is made for. Only the ratios of such numbers count.
    virtual void getOWB(float &red, float &green, float &blue) const;
    /// The multipliers of a preset: 0 incandescent, 1 fluorescent, 2 sunny, 3 cloudy, 4 shady, 5 flash, 8 as shot.
    void getWB(float &red, float &green, float &blue, int preset) const;
    void getAsShotWBGains(float &red, float &blue) const;
    /// The light that multipliers make neutral. False, with nothing changed, for multipliers of 0 or less.
    virtual bool calcTemp(float red, float green, float blue, int *temperature, int *tint) const;

    /// The number of a CameraToneCurve. 0 is none: finished pictures need neither a curve nor an exposure bias.
    virtual int toneCurve() const { return 0; }
    /// In stops; applied on the way to the working space.
    virtual double exposureBias() const { return 0; }

    // --- What the file says of itself. Only the reader writes here, and only until it is set up.

    int rawWidth = 0; ///< of the decoded data
    int rawHeight = 0;
    QRect imageRect; ///< the picture in it; empty until known
    int dataFormat = Mosaic;
    int orientation = 1; ///< as EXIF has it

    int cfaGrX = -1; ///< 1: red is in the even columns of its rows, counted from the raw data's corner; 0: in the odd ones
    int cfaGrY = -1; ///< the parity of the rows with red
    bool isXTrans = false;
    XTransPattern xTransPattern{};
    int demosaicThreshold = 85; ///< how different two directions must be for one of them to count

    int iso = 100;
    double pixelScaleX = 1.0; ///< what makes the picture's pixels square
    double pixelScaleY = 1.0;
    /// Of the picture as it is shown, in square pixels.
    QSize pictureSize() const { return {qRound(imageRect.width() * pixelScaleX), qRound(imageRect.height() * pixelScaleY)}; }

    int temperature = 5000; ///< of the light, as the camera measured it
    int tint = 0;
    float asShotRed = -1; ///< the multipliers that make this light neutral, as it is in decoded samples; -1: unknown
    float asShotGreen = -1;
    float asShotBlue = -1;

    // How the exposure table rolls off highlights
    int highlightKnee = 200;
    int highlightStep = 192;
    int highlightWhite = 12384;
    int highlightBase = 15;

    QByteArray xmpPacket; ///< as it stands in the file
    tag_dngcamerainfo dngInfo;
    LensGuessInfo_tag lensGuess;

    /// For NoiseProfileFile.h. Neither program fills it.
    mutable QMutex noiseProfileMutex;
    mutable NNProfile_tag noiseProfile;

protected:
    /// Reads the file and sets the members below and above. `facts` receives what belongs into every list of metadata. False,
    /// with a problem, for a file that isn't of this kind.
    virtual bool learn(ExifList &facts) = 0;
    /// Where the TIFF stream with the file's metadata begins; -1 without one. learn() has been here before.
    virtual qint64 metadataPosition(QIODevice &file) const = 0;
    /// Adds metadata that stands elsewhere.
    virtual void completeMetadata(ExifList &) const {}

    /// Adds what a TIFF stream says about shot and lens.
    static void loadMetadata(const Tiffer &stream, ExifList &list);
    /// Null when it can't be opened.
    virtual std::unique_ptr<QIODevice> openFile() const;
    /// After reading metadata: nobody asks openFile() again soon.
    virtual void closeFile() {}
    /// Bytes of the file; empty unless all are there.
    QByteArray readFilePart(qint64 offset, qint64 length) const;
    /// False when the list lacks make, model or software.
    bool buildMakeAndModelString(const ExifList *list);

    BString m_fileName;
    BString m_qualName;
    BString m_make;
    BString m_model;
    BString m_software;
    BString m_noiseName;
    BString m_profileName;
    QByteArray m_profileData;
    int m_bitDepth = 0;
    QString m_problem;
    mutable std::atomic<bool> m_isDamaged{false};

    // In the picture's file; 0: absent
    qint64 m_thumbOffset = 0;
    qint64 m_thumbLength = 0;
    qint64 m_previewOffset = 0;
    qint64 m_previewLength = 0;
    struct FilePart
    {
        qint64 offset, length;
    };
    std::vector<FilePart> m_pixelParts; ///< of the picture itself, in its order; the last one may include what follows it

private:
    friend class CameraReaderFactory;

    int takeFacts(ExifList *list);

    std::unique_ptr<const ExifList> m_facts; ///< null until the file has been read
    bool m_isSetUp = false;

public:
    // --- Neither program uses what follows

    /// A place for work on decoded samples. No reader has any.
    bool runHRRaw(const AssetPtr<UnCompressedRawDataAsset> &) { return true; }
    /// The picture's size at a mip level.
    QSize getMipSize(int mip) const;
    /// The name of the profile that came with a rendered file; empty for raw ones.
    BString getCameraProfile() const { return isRAW() ? BString() : m_profileName; }
    /// Whether pictures can be converted from the profile.
    static bool isValidIccProfile(const QByteArray &profile) { return EmbeddedProfile::isUsable(profile); }
    bool hasTone() const { return isRAW(); }
    /// The name of a noise profile that came with the program; false without one.
    bool getPresetNoiseProfile(QString &) const { return false; }
};
