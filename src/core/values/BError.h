#pragma once

#include <QString>

#include <exception>
#include <source_location>

/// The exception of the code for assets, the pipeline, camera readers and databases. It is thrown by value. Code that
/// catches it usually logs it and returns false.
class BError : public std::exception
{
public:
    enum eType {
        ProcessingFailed = -1,
        NoLayer = 1001,
        NoOptions = 1002,
        NoInput = 1003,
        NoCameraReader = 1004,
        NoColorTables = 1005,
        NoProfile = 1006,
        ColorTransformFailed = 1007,
        NoIccTransform = 1008,
        WhiteBalanceFailed = 1009,
        NoRegion = 1011,
        NoStatistics = 1012,
        RawDecodingFailed = 1013,
        BadJpegStream = 1014,
        ReadFailed = 1019,
        JpegTableLimit = 1021,
        BadImageSize = 1022,
        NoTileStack = 1023,
        NoAutoCorrection = 1024,
        RemovalCancelled = 1025,
        UnsupportedDngVersion = 1026,
        NoRawDirectory = 1027,
        UnsupportedFilterLayout = 1028,
        UnsupportedFilterPattern = 1029,
        UnsupportedThumbnail = 1030,
        UnsupportedFormat = 1031,
        StaleTileList = 1032,
        DropNotAllowed = 1034,
        CannotOpen = 1035,
        CannotOpenTiff = 1036,
        CannotWriteTiffLine = 1037,
        NoProfilingTools = 1041,
        BadMakerDirectory = 1043,
        NoDatabaseConnection = 1044,
        NoNoiseLibrary = 1045,
    };

    BError(QString message, eType type, QString file, int line);
    BError(QString message, eType type, const std::source_location &thrown = std::source_location::current());
    BError(const BError &) = default;
    BError &operator=(const BError &) = default;

    /// The message, in UTF-8.
    const char *what() const noexcept override { return m_what.constData(); }
    /// Returns the whole error in one line, for the log.
    virtual QString errorMessage() const;
    virtual void printMessage() const;
    virtual QString message() const { return m_message; }
    virtual QString file() const { return m_file; }
    virtual int line() const { return m_line; }
    virtual eType type() const { return m_type; }

private:
    QString m_message;
    QByteArray m_what;
    eType m_type;
    QString m_file;
    int m_line;
};
