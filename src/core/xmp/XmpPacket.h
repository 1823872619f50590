#pragma once

#include <QByteArray>
#include <QList>
#include <QString>

#include <mutex>
#include <optional>
#include <stdexcept>

struct _Xmp;

/// What the XMP toolkit says when a call fails, with its own number.
class XmpError : public std::runtime_error
{
public:
    XmpError(const char *what, int id);
    int id() const { return m_id; }

private:
    int m_id;
};

/// An XMP packet: a tree of named properties, each in a namespace. All XMP of the program goes through here.
///
/// Properties are named by their namespace's URI and a path without prefix for the first step: "Rating",
/// "CreatorContactInfo/Iptc4xmpCore:CiAdrCity", "layers[1]/zlay:type". Reading what is absent is no error; whatever the
/// toolkit refuses throws an XmpError.
///
/// The toolkit is used by one thread at a time. Every call takes its turn by itself, but whoever builds or reads a whole
/// packet holds one XmpPacket::Turn meanwhile: threads that pass the toolkit to and fro at each call are many times slower.
class XmpPacket
{
public:
    class Turn
    {
    public:
        Turn();

    private:
        std::unique_lock<std::recursive_mutex> m_lock;
    };

    enum Form { Absent, Simple, Struct, Bag, Sequence, Alternatives, LanguageAlternatives };

    struct Node
    {
        QByteArray path; ///< leaf name with prefix ("dc:title"), or "[3]" for an array item
        QString value;
        Form form = Simple;
    };

    /// Called by the start-up to learn whether XMP works at all; otherwise the first use does it.
    static bool initialize();
    static void terminate();

    /// Returns the prefix in use, without colon: another one when the URI or the prefix was taken before.
    static QByteArray registerNamespace(const QByteArray &uri, const QByteArray &prefix);
    /// Empty when unknown.
    static QByteArray prefixOf(const QByteArray &uri);
    /// The path of a field of a struct, as in "CreatorContactInfo/Iptc4xmpCore:CiAdrCity".
    static QByteArray fieldPath(const QByteArray &structPath, const QByteArray &fieldUri, const QByteArray &field);

    XmpPacket();
    /// Parses a packet, with or without its wrapper.
    explicit XmpPacket(const QByteArray &serialized);
    XmpPacket(const XmpPacket &other);
    XmpPacket(XmpPacket &&other) noexcept;
    XmpPacket &operator=(XmpPacket other) noexcept;
    ~XmpPacket();

    /// The packet as compact RDF without wrapper, as sidecars and TIFF tags hold it.
    QByteArray serialize() const;

    Form form(const QByteArray &uri, const QByteArray &path) const;
    bool has(const QByteArray &uri, const QByteArray &path) const { return form(uri, path) != Absent; }
    /// The text of a simple property; an array or struct gives an empty text.
    std::optional<QString> get(const QByteArray &uri, const QByteArray &path) const;
    void set(const QByteArray &uri, const QByteArray &path, const QString &value);
    /// An empty struct or array, to be filled by path or append().
    void make(const QByteArray &uri, const QByteArray &path, Form form);
    void remove(const QByteArray &uri, const QByteArray &path);

    /// The items of an array. Other writers store a single item plainly: that counts as an array of one.
    QStringList items(const QByteArray &uri, const QByteArray &path) const;
    int count(const QByteArray &uri, const QByteArray &path) const;
    /// Makes the array at the first item; a plain value there becomes its first item.
    void append(const QByteArray &uri, const QByteArray &path, const QString &item, Form form = Bag);
    /// Appends an empty struct; returns its path ("layers[2]").
    QByteArray appendStruct(const QByteArray &uri, const QByteArray &path, Form form = Sequence);

    /// The text that suits best: specific language, then generic, then x-default, then any. A plain value counts as x-default.
    /// language receives the one that the text is in.
    std::optional<QString> localizedText(const QByteArray &uri, const QByteArray &path, const QByteArray &genericLanguage,
                                         const QByteArray &specificLanguage, QByteArray *language = nullptr) const;
    void setLocalizedText(const QByteArray &uri, const QByteArray &path, const QByteArray &genericLanguage,
                          const QByteArray &specificLanguage, const QString &value);

    /// The immediate children of a struct or array; with an empty path, the properties of the namespace.
    QList<Node> children(const QByteArray &uri, const QByteArray &path) const;

private:
    void makePlainValueAnItem(const QByteArray &uri, const QByteArray &path, Form form);

    _Xmp *m_xmp;

public:
    // --- Neither program uses what follows

    /// With the wrapper that packet scanners look for, and room to grow in place.
    QByteArray serializeWrapped(int padding) const;
};
