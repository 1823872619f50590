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

/// Reads a photo: a raw file, a TIFF or a JPEG. Provides its metadata, camera, size and profile, the embedded pictures,
/// and the samples of raw files. CameraReaderFactory selects the class and creates the object.
///
/// Creating a reader doesn't access the file. Read the metadata with readExif(), or pass metadata from the catalog to
/// parseMaker(). Then call setupFromExif(). These functions can be called again with any list: after the first success,
/// the public members don't change any more, so that any number of threads can read them. Only one thread at a time may
/// call these functions. Files are only open during a call. If a file has changed, create a new reader.
///
/// A new type of reader implements learn(), and the functions for the embedded pictures, data and colours of its files.
class CameraReader
{
public:
    /// The format of the data from decompressRawData(), which is also the pipeline's source.
    enum eDataFormat {
        Mosaic = 0,   ///< one sample for each cell of the sensor, in rows of `rawWidth`
        RawRgb = 1,   ///< raw data with all colours: in each row first all reds, then all greens, then all blues
        Rendered = 2, ///< a TIFF or JPEG, which the pipeline decodes itself
    };

    /// The white level of decoded samples. Some may be brighter after balancing.
    static constexpr int sampleWhite = 16383;

    explicit CameraReader(const BString &path);
    virtual ~CameraReader();
    CameraReader(const CameraReader &) = delete;
    CameraReader &operator=(const CameraReader &) = delete;

    BString fileName() const { return m_fileName; }
    /// Sets the path after the file was moved. Don't call it while other threads use the reader.
    void setFileName(const BString &path) { m_fileName = path; }
    /// The stored name of this type of reader, such as "GenericJpeg" or "CanonCR2".
    BString qualName() const { return m_qualName; }

    // --- Metadata

    /// Reads all metadata of the file. Null if it can't be read, or isn't a photo of this type.
    std::unique_ptr<ExifList> readExif();
    /// Reads from the file what stored metadata doesn't contain, such as size and profile, and adds it to the list,
    /// unless that is null. Returns 0, or -1 if the file can't be read.
    int parseMaker(ExifList *list);
    /// Sets camera, sensitivity and levels from the list.
    void setupFromExif(const ExifList *list);
    /// Returns why a file can't be shown, for the user. It may have metadata nevertheless. Empty if it can.
    QString problem() const { return m_problem; }
    /// True if a part of the picture was missing when it was decoded. Thread-safe.
    bool isDamaged() const { return m_isDamaged; }
    void noteDamage() const { m_isDamaged = true; }

    BString make() const { return m_make; }
    BString model() const { return m_model; }
    BString software() const { return m_software; }
    /// Make and model as a key, in lower case: "canon_canon_eos_30d".
    BString noiseName() const { return m_noiseName.lower(); }
    virtual BString fileType() const;
    int bitDepth() const { return m_bitDepth; }
    /// A checksum of some of the pixels as stored in the file, which stays the same when programs change the metadata.
    /// Empty if the pixels can't be read, or if they are too uniform.
    QString pixelCheck() const;
    /// True if the file holds all pixels of `original`. Their place in the file, and what follows them, may differ.
    bool hasPixelsOf(const CameraReader &original) const;
    virtual bool isRAW() const { return false; }

    // --- Embedded pictures, as whole JPEG files. Return false if there is none.

    /// Reads a small picture, if necessary reduced from the preview.
    virtual bool extractJpegThumb(QByteArray &jpeg) const;
    /// The same without decoding a finished picture, which takes as long as everything else done with such a file.
    virtual bool extractStoredThumb(QByteArray &jpeg) const { return extractJpegThumb(jpeg); }
    virtual bool extractJpegPreview(QByteArray &jpeg) const;

    // --- Data

    /// Reads the file's bytes for decompressRawData() or the pipeline. Doesn't process them, so it is for an io task.
    virtual bool extractRawData(TBufferedPointer<unsigned char> &bytes) const;
    /// Decodes the data from extractRawData(): black becomes 0 and white `sampleWhite`, with the balance as shot.
    /// Throws BError if it fails or if the task is cancelled.
    virtual bool decompressRawData(TBufferedPointer<unsigned short> &samples, const TBufferedPointer<unsigned char> &bytes,
                                   int *bitsPerSample, TmTask *task) const;

    // --- Mosaics

    /// Returns a cell's colour, relative to the corner of `imageRect`: 0 red, 1 green, 2 blue, 3 the green beside blue.
    int getRawRGB(int row, int column) const;
    /// Fills an image of three planes and its padding with the picture at 1/2^mip of its size. `mip` is at least 1. The
    /// image's pixel (0, 0) is at `origin` in the picture of that size.
    bool binTile(const TBufferedPointer<unsigned short> &samples, QPoint origin, int mip, BImage &rgb) const;
    /// Does the same at full size, but only for X-Trans sensors. The pipeline demosaics Bayer sensors itself.
    bool demosaicTile(const TBufferedPointer<unsigned short> &samples, QPoint origin, BImage &rgb) const;

    // --- Colour

    /// The name of the camera's own profile, whose data profileData() returns. Empty for rendered files.
    BString getCameraProfileNew(int) const { return isRAW() ? m_profileName : BString(); }
    BString profileName() const { return m_profileName; }
    QByteArray profileData() const { return m_profileData; }
    /// The profile to use for a file without one.
    virtual BString defaultProfile() const { return {}; }

    /// Converts the colours of balanced pictures to XYZ with a D50 white, for lights and their temperatures.
    virtual Matrix3 toXyz() const;
    /// Reads the multipliers that the camera profile is made for. Only their ratios matter.
    virtual void getOWB(float &red, float &green, float &blue) const;
    /// Reads a preset's multipliers: 0 incandescent, 1 fluorescent, 2 sunny, 3 cloudy, 4 shady, 5 flash, 8 as shot.
    void getWB(float &red, float &green, float &blue, int preset) const;
    void getAsShotWBGains(float &red, float &blue) const;
    /// Calculates the light that these multipliers make neutral. Returns false and changes nothing if one is 0 or less.
    virtual bool calcTemp(float red, float green, float blue, int *temperature, int *tint) const;

    /// The number of a CameraToneCurve. 0 means none: finished pictures need neither a curve nor an exposure bias.
    virtual int toneCurve() const { return 0; }
    /// In stops. Applied during the conversion to the working space.
    virtual double exposureBias() const { return 0; }

    // --- Data from the file. Only the reader changes it, and only until it is set up.

    int rawWidth = 0; ///< of the decoded data
    int rawHeight = 0;
    QRect imageRect; ///< the picture's part of it; empty until known
    int dataFormat = Mosaic;
    int orientation = 1; ///< as in EXIF

    int cfaGrX = -1; ///< 1: red is in even columns, counted from the corner of the raw data; 0: in odd ones
    int cfaGrY = -1; ///< the parity of the rows with red
    bool isXTrans = false;
    XTransPattern xTransPattern{};
    int demosaicThreshold = 85; ///< how much two directions must differ for only one of them to be used

    int iso = 100;
    double pixelScaleX = 1.0; ///< scales that make the picture's pixels square
    double pixelScaleY = 1.0;
    /// The size of the picture as it is shown, in square pixels.
    QSize pictureSize() const { return {qRound(imageRect.width() * pixelScaleX), qRound(imageRect.height() * pixelScaleY)}; }

    int temperature = 5000; ///< of the light, as the camera measured it
    int tint = 0;
    float asShotRed = -1; ///< multipliers that make this light neutral, as used for decoded samples; -1: unknown
    float asShotGreen = -1;
    float asShotBlue = -1;

    // How the exposure table rolls off highlights
    int highlightKnee = 200;
    int highlightStep = 192;
    int highlightWhite = 12384;
    int highlightBase = 15;

    QByteArray xmpPacket; ///< as stored in the file
    tag_dngcamerainfo dngInfo;
    LensGuessInfo_tag lensGuess;

    /// For NoiseProfileFile.h. Neither program fills it.
    mutable QMutex noiseProfileMutex;
    mutable NNProfile_tag noiseProfile;

protected:
    /// Reads the file, and sets the members below and above. Adds to `facts` what each list of metadata has to contain.
    /// Returns false and sets m_problem if the file isn't of this type.
    virtual bool learn(ExifList &facts) = 0;
    /// Returns the position of the TIFF stream with the file's metadata, or -1 if there is none. Called after learn().
    virtual qint64 metadataPosition(QIODevice &file) const = 0;
    /// Adds metadata from other parts of the file, or from other files.
    virtual void completeMetadata(ExifList &) const {}

    /// Adds the data about shot and lens from a TIFF stream.
    static void loadMetadata(const Tiffer &stream, ExifList &list);
    /// Null if the file can't be opened.
    virtual std::unique_ptr<QIODevice> openFile() const;
    /// Called after metadata was read, when openFile() isn't needed again soon.
    virtual void closeFile() {}
    /// Returns a part of the file. Empty if the file is too short.
    QByteArray readFilePart(qint64 offset, qint64 length) const;
    /// Returns false if the list lacks make, model or software.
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

    // In the photo's file; 0 if there is none
    qint64 m_thumbOffset = 0;
    qint64 m_thumbLength = 0;
    qint64 m_previewOffset = 0;
    qint64 m_previewLength = 0;
    struct FilePart
    {
        qint64 offset, length;
    };
    std::vector<FilePart> m_pixelParts; ///< of the picture itself, in order; the last one may include data behind it

private:
    friend class CameraReaderFactory;

    int takeFacts(ExifList *list);

    std::unique_ptr<const ExifList> m_facts; ///< null until the file was read
    bool m_isSetUp = false;

public:
    // --- Neither program uses what follows

    /// A hook for processing decoded samples, which no reader uses.
    bool runHRRaw(const AssetPtr<UnCompressedRawDataAsset> &) { return true; }
    /// The picture's size at a mip level.
    QSize getMipSize(int mip) const;
    /// The name of the profile embedded in a rendered file. Empty for raw files.
    BString getCameraProfile() const { return isRAW() ? BString() : m_profileName; }
    /// True if pictures can be converted from the profile.
    static bool isValidIccProfile(const QByteArray &profile) { return EmbeddedProfile::isUsable(profile); }
    bool hasTone() const { return isRAW(); }
    /// Always false, as no noise profiles come with the program.
    bool getPresetNoiseProfile(QString &) const { return false; }
};
