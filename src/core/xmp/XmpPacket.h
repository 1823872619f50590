#pragma once

#include <QByteArray>
#include <QList>
#include <QString>

#include <mutex>
#include <optional>
#include <stdexcept>

struct _Xmp;

/// An error of the XMP toolkit, with its error number.
class XmpError : public std::runtime_error
{
public:
    XmpError(const char *what, int id);
    int id() const { return m_id; }

private:
    int m_id;
};

/// An XMP packet: a tree of named properties, each in a namespace. The program reads and writes all XMP data with this
/// class.
///
/// A property is identified by the URI of its namespace and by a path, whose first part has no prefix: "Rating",
/// "CreatorContactInfo/Iptc4xmpCore:CiAdrCity", "layers[1]/zlay:type". Reading a missing property isn't an error. If
/// the toolkit rejects a call, an XmpError is thrown.
///
/// Only one thread at a time can use the toolkit, so each call locks it. Hold an XmpPacket::Turn while you read or
/// write a whole packet: if threads take turns at each call, they are many times slower.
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
        QByteArray path; ///< last part of the path with its prefix ("dc:title"), or "[3]" for an array item
        QString value;
        Form form = Simple;
    };

    /// Starts the toolkit. Returns false if XMP doesn't work. Called by the start-up, otherwise by the first use.
    static bool initialize();
    static void terminate();

    /// Returns the prefix in use, without the colon. It differs if the URI already has one, or if this prefix is taken.
    static QByteArray registerNamespace(const QByteArray &uri, const QByteArray &prefix);
    /// Returns an empty text if the URI is unknown.
    static QByteArray prefixOf(const QByteArray &uri);
    /// Returns the path of a field in a struct, such as "CreatorContactInfo/Iptc4xmpCore:CiAdrCity".
    static QByteArray fieldPath(const QByteArray &structPath, const QByteArray &fieldUri, const QByteArray &field);

    XmpPacket();
    /// Parses a packet, with or without its wrapper.
    explicit XmpPacket(const QByteArray &serialized);
    XmpPacket(const XmpPacket &other);
    XmpPacket(XmpPacket &&other) noexcept;
    XmpPacket &operator=(XmpPacket other) noexcept;
    ~XmpPacket();

    /// Returns the packet as compact RDF without wrapper, as stored in sidecars and TIFF tags.
    QByteArray serialize() const;

    Form form(const QByteArray &uri, const QByteArray &path) const;
    bool has(const QByteArray &uri, const QByteArray &path) const { return form(uri, path) != Absent; }
    /// Returns the text of a simple property. For an array or a struct, the text is empty.
    std::optional<QString> get(const QByteArray &uri, const QByteArray &path) const;
    void set(const QByteArray &uri, const QByteArray &path, const QString &value);
    /// Creates an empty struct or array. Fill it by path or with append().
    void make(const QByteArray &uri, const QByteArray &path, Form form);
    void remove(const QByteArray &uri, const QByteArray &path);

    /// Returns the items of an array. A simple value, as other programs store a single item, counts as an array of one.
    QStringList items(const QByteArray &uri, const QByteArray &path) const;
    int count(const QByteArray &uri, const QByteArray &path) const;
    /// Appends an item, and creates the array if there is none. An existing simple value becomes the first item.
    void append(const QByteArray &uri, const QByteArray &path, const QString &item, Form form = Bag);
    /// Appends an empty struct and returns its path ("layers[2]").
    QByteArray appendStruct(const QByteArray &uri, const QByteArray &path, Form form = Sequence);

    /// Returns the text that fits best: that of the specific language, else of the generic one, of x-default, or of any
    /// other. A simple value counts as x-default. `language` receives the language of the text.
    std::optional<QString> localizedText(const QByteArray &uri, const QByteArray &path, const QByteArray &genericLanguage,
                                         const QByteArray &specificLanguage, QByteArray *language = nullptr) const;
    void setLocalizedText(const QByteArray &uri, const QByteArray &path, const QByteArray &genericLanguage,
                          const QByteArray &specificLanguage, const QString &value);

    /// Returns the direct children of a struct or array. With an empty path, returns the properties of the namespace.
    QList<Node> children(const QByteArray &uri, const QByteArray &path) const;

private:
    void makePlainValueAnItem(const QByteArray &uri, const QByteArray &path, Form form);

    _Xmp *m_xmp;

public:
    // --- Neither program uses what follows

    /// Returns the packet with the wrapper that packet scanners look for, and with padding, so it can grow in place.
    QByteArray serializeWrapped(int padding) const;
};
