#include "core/xmp/XmpPacket.h"

#include "core/props/XmlText.h"

#include <QStringList>

#include <exempi/xmp.h>

#include <utility>

namespace {

std::recursive_mutex &toolkitMutex()
{
    static std::recursive_mutex mutex;
    return mutex;
}

bool toolkitRuns = false;

/// A string that the toolkit fills.
class ToolkitText
{
public:
    ToolkitText() : m_string(xmp_string_new()) {}
    ~ToolkitText() { xmp_string_free(m_string); }
    ToolkitText(const ToolkitText &) = delete;
    ToolkitText &operator=(const ToolkitText &) = delete;

    operator XmpStringPtr() const { return m_string; }
    QByteArray bytes() const { return QByteArray(xmp_string_cstr(m_string), qsizetype(xmp_string_len(m_string))); }
    QString text() const { return QString::fromUtf8(bytes()); }
    QByteArray withoutColon() const
    {
        QByteArray prefix = bytes();
        if (prefix.endsWith(':'))
            prefix.chop(1);
        return prefix;
    }

private:
    XmpStringPtr m_string;
};

/// Throws if the toolkit reports an error. False without an error number only means that nothing was found.
bool checkToolkit(bool succeeded, const char *what)
{
    if (succeeded)
        return true;
    if (const int error = xmp_get_error())
        throw XmpError(what, -error);
    return false;
}

void requireSuccess(bool succeeded, const char *what)
{
    if (!succeeded)
        throw XmpError(what, -xmp_get_error());
}

XmpPacket::Form formFromBits(uint32_t bits)
{
    if (XMP_IS_PROP_STRUCT(bits))
        return XmpPacket::Struct;
    if (!XMP_IS_PROP_ARRAY(bits))
        return XmpPacket::Simple;
    if (XMP_IS_ARRAY_ALTTEXT(bits))
        return XmpPacket::LanguageAlternatives;
    if (XMP_IS_ARRAY_ALT(bits))
        return XmpPacket::Alternatives;
    return XMP_IS_ARRAY_ORDERED(bits) ? XmpPacket::Sequence : XmpPacket::Bag;
}

uint32_t bitsFromForm(XmpPacket::Form form)
{
    switch (form) {
    case XmpPacket::Struct: return XMP_PROP_VALUE_IS_STRUCT;
    case XmpPacket::Bag: return XMP_PROP_VALUE_IS_ARRAY;
    case XmpPacket::Sequence: return XMP_PROP_VALUE_IS_ARRAY | XMP_PROP_ARRAY_IS_ORDERED;
    case XmpPacket::Alternatives: return XMP_PROP_VALUE_IS_ARRAY | XMP_PROP_ARRAY_IS_ORDERED | XMP_PROP_ARRAY_IS_ALT;
    case XmpPacket::LanguageAlternatives:
        return XMP_PROP_VALUE_IS_ARRAY | XMP_PROP_ARRAY_IS_ORDERED | XMP_PROP_ARRAY_IS_ALT | XMP_PROP_ARRAY_IS_ALTTEXT;
    default: return 0;
    }
}

QByteArray itemPath(const QByteArray &path, int index)
{
    return path + '[' + QByteArray::number(index) + ']';
}

/// If a text exists in exactly two languages, the toolkit uses the default text for both when it reads and writes. To
/// prevent that, packets get a third language in memory.
constexpr char thirdLanguage[] = " xml:lang=\"x-third\"";

QByteArray withThirdLanguages(QByteArray packet)
{
    for (qsizetype last = 0, end; (end = packet.indexOf("</rdf:Alt>", last)) >= 0; last = end + 1) {
        const QByteArrayView before = QByteArrayView(packet).sliced(last, end - last);
        const qsizetype start = before.lastIndexOf("<rdf:Alt"); // -1 if another list has ended within this one
        const QByteArrayView texts = before.sliced(std::max<qsizetype>(0, start));
        if (start >= 0 && texts.count("<rdf:li") == 2 && texts.count("xml:lang") == 2)
            packet.insert(end, QByteArray("<rdf:li") + thirdLanguage + "/>");
    }
    return packet;
}

QByteArray withoutThirdLanguages(QByteArray packet)
{
    for (qsizetype at = 0; (at = packet.indexOf(thirdLanguage, at)) >= 0;) {
        const qsizetype end = packet.indexOf('\n', at);
        at = packet.lastIndexOf('\n', at);
        packet.remove(at, end - at);
    }
    return packet;
}

}

XmpError::XmpError(const char *what, int id)
    : std::runtime_error(std::string(what) + ": XMP toolkit error " + std::to_string(id)), m_id(id)
{
}

XmpPacket::Turn::Turn() : m_lock(toolkitMutex())
{
    if (!toolkitRuns && !initialize())
        throw XmpError("The XMP toolkit does not start", -xmp_get_error());
}

bool XmpPacket::initialize()
{
    const std::lock_guard guard(toolkitMutex());
    if (!toolkitRuns)
        toolkitRuns = xmp_init();
    return toolkitRuns;
}

void XmpPacket::terminate()
{
    const std::lock_guard guard(toolkitMutex());
    if (std::exchange(toolkitRuns, false))
        xmp_terminate();
}

QByteArray XmpPacket::registerNamespace(const QByteArray &uri, const QByteArray &prefix)
{
    const Turn turn;
    const ToolkitText registered;
    // False without an error means that another prefix is in use, which the toolkit still returns.
    checkToolkit(xmp_register_namespace(uri.constData(), prefix.constData(), registered), "Register namespace");
    return registered.withoutColon();
}

QByteArray XmpPacket::prefixOf(const QByteArray &uri)
{
    const Turn turn;
    const ToolkitText prefix;
    return checkToolkit(xmp_namespace_prefix(uri.constData(), prefix), "Find prefix") ? prefix.withoutColon()
                                                                                     : QByteArray();
}

QByteArray XmpPacket::fieldPath(const QByteArray &structPath, const QByteArray &fieldUri, const QByteArray &field)
{
    return structPath + '/' + prefixOf(fieldUri) + ':' + field;
}

XmpPacket::XmpPacket()
{
    const Turn turn;
    m_xmp = xmp_new_empty();
    requireSuccess(m_xmp, "Make packet");
}

XmpPacket::XmpPacket(const QByteArray &serialized)
{
    if (isXmlTooDeep(serialized))
        throw XmpError("Packet nests too deeply", 0);
    const QByteArray packet = withThirdLanguages(serialized);
    const Turn turn;
    m_xmp = xmp_new(packet.constData(), size_t(packet.size()));
    requireSuccess(m_xmp, "Parse packet");
}

// Copies that the toolkit makes share one tree.
XmpPacket::XmpPacket(const XmpPacket &other) : XmpPacket(other.serialize()) {}

XmpPacket::XmpPacket(XmpPacket &&other) noexcept : m_xmp(std::exchange(other.m_xmp, nullptr)) {}

XmpPacket &XmpPacket::operator=(XmpPacket other) noexcept
{
    std::swap(m_xmp, other.m_xmp);
    return *this;
}

XmpPacket::~XmpPacket()
{
    if (!m_xmp)
        return;
    const std::lock_guard guard(toolkitMutex());
    if (toolkitRuns)
        xmp_free(m_xmp);
}

QByteArray XmpPacket::serialize() const
{
    const Turn turn;
    const ToolkitText packet;
    requireSuccess(xmp_serialize(m_xmp, packet, XMP_SERIAL_OMITPACKETWRAPPER | XMP_SERIAL_USECOMPACTFORMAT, 0),
                   "Serialize packet");
    return withoutThirdLanguages(packet.bytes());
}

QByteArray XmpPacket::serializeWrapped(int padding) const
{
    const Turn turn;
    const ToolkitText packet;
    // For the toolkit, 0 means its default of 2 KB.
    requireSuccess(xmp_serialize(m_xmp, packet, XMP_SERIAL_USECOMPACTFORMAT, uint32_t(std::max(1, padding))),
                   "Serialize packet");
    return withoutThirdLanguages(packet.bytes());
}

XmpPacket::Form XmpPacket::form(const QByteArray &uri, const QByteArray &path) const
{
    const Turn turn;
    const ToolkitText value;
    uint32_t bits = 0;
    if (!checkToolkit(xmp_get_property(m_xmp, uri.constData(), path.constData(), value, &bits), "Read property"))
        return Absent;
    return formFromBits(bits);
}

std::optional<QString> XmpPacket::get(const QByteArray &uri, const QByteArray &path) const
{
    const Turn turn;
    const ToolkitText value;
    if (!checkToolkit(xmp_get_property(m_xmp, uri.constData(), path.constData(), value, nullptr), "Read property"))
        return std::nullopt;
    return value.text();
}

void XmpPacket::set(const QByteArray &uri, const QByteArray &path, const QString &value)
{
    const Turn turn;
    requireSuccess(xmp_set_property(m_xmp, uri.constData(), path.constData(), storableInXml(value).toUtf8().constData(), 0),
                   "Write property");
}

void XmpPacket::make(const QByteArray &uri, const QByteArray &path, Form form)
{
    const Turn turn;
    requireSuccess(xmp_set_property(m_xmp, uri.constData(), path.constData(), "", bitsFromForm(form)), "Write property");
}

void XmpPacket::remove(const QByteArray &uri, const QByteArray &path)
{
    const Turn turn;
    checkToolkit(xmp_delete_property(m_xmp, uri.constData(), path.constData()), "Delete property");
}

QStringList XmpPacket::items(const QByteArray &uri, const QByteArray &path) const
{
    const Turn turn;
    const Form form = this->form(uri, path);
    if (form == Absent || form == Struct)
        return {};
    if (form == Simple)
        return {*get(uri, path)};
    QStringList items;
    const ToolkitText item;
    for (int i = 1; checkToolkit(xmp_get_array_item(m_xmp, uri.constData(), path.constData(), i, item, nullptr),
                                 "Read array item"); ++i)
        items += item.text();
    return items;
}

int XmpPacket::count(const QByteArray &uri, const QByteArray &path) const
{
    return int(items(uri, path).size());
}

void XmpPacket::makePlainValueAnItem(const QByteArray &uri, const QByteArray &path, Form form)
{
    if (this->form(uri, path) != Simple)
        return;
    const QString value = *get(uri, path);
    remove(uri, path);
    if (form == LanguageAlternatives)
        setLocalizedText(uri, path, "", "x-default", value);
    else if (!value.isEmpty())
        append(uri, path, value, form);
}

void XmpPacket::append(const QByteArray &uri, const QByteArray &path, const QString &item, Form form)
{
    const Turn turn;
    makePlainValueAnItem(uri, path, form);
    requireSuccess(xmp_append_array_item(m_xmp, uri.constData(), path.constData(), bitsFromForm(form),
                                         storableInXml(item).toUtf8().constData(), 0),
                   "Append array item");
}

QByteArray XmpPacket::appendStruct(const QByteArray &uri, const QByteArray &path, Form form)
{
    const Turn turn;
    requireSuccess(xmp_append_array_item(m_xmp, uri.constData(), path.constData(), bitsFromForm(form), nullptr,
                                         XMP_PROP_VALUE_IS_STRUCT),
                   "Append struct");
    return itemPath(path, count(uri, path));
}

std::optional<QString> XmpPacket::localizedText(const QByteArray &uri, const QByteArray &path,
                                                const QByteArray &genericLanguage,
                                                const QByteArray &specificLanguage, QByteArray *language) const
{
    const Turn turn;
    const Form form = this->form(uri, path);
    if (language)
        *language = "x-default";
    if (form == Absent || form == Struct)
        return std::nullopt;
    if (form == Simple)
        return get(uri, path);
    if (form != LanguageAlternatives) {
        const QStringList all = items(uri, path);
        return all.isEmpty() ? std::nullopt : std::optional(all.first());
    }
    const ToolkitText value, found;
    if (!checkToolkit(xmp_get_localized_text(m_xmp, uri.constData(), path.constData(), genericLanguage.constData(),
                                             specificLanguage.constData(), found, value, nullptr),
                      "Read localized text"))
        return std::nullopt;
    if (language)
        *language = found.bytes();
    return value.text();
}

void XmpPacket::setLocalizedText(const QByteArray &uri, const QByteArray &path, const QByteArray &genericLanguage,
                                 const QByteArray &specificLanguage, const QString &value)
{
    const Turn turn;
    makePlainValueAnItem(uri, path, LanguageAlternatives);
    requireSuccess(xmp_set_localized_text(m_xmp, uri.constData(), path.constData(), genericLanguage.constData(),
                                          specificLanguage.constData(), storableInXml(value).toUtf8().constData(), 0),
                   "Write localized text");
}

QList<XmpPacket::Node> XmpPacket::children(const QByteArray &uri, const QByteArray &path) const
{
    const Turn turn;
    QList<Node> nodes;
    const std::unique_ptr<_XmpIterator, decltype(&xmp_iterator_free)> iterator(
        xmp_iterator_new(m_xmp, uri.constData(), path.constData(),
                         XmpIterOptions(XMP_ITER_JUSTCHILDREN | XMP_ITER_JUSTLEAFNAME | XMP_ITER_OMITQUALIFIERS)),
        xmp_iterator_free);
    if (!checkToolkit(iterator != nullptr, "List properties"))
        return nodes;
    const ToolkitText name, value;
    uint32_t bits = 0;
    while (checkToolkit(xmp_iterator_next(iterator.get(), nullptr, name, value, &bits), "List properties"))
        nodes += Node{name.bytes(), value.text(), formFromBits(bits)};
    return nodes;
}
