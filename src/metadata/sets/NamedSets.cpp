#include "metadata/sets/NamedSets.h"

#include "core/props/XmlText.h"

#include <QXmlStreamReader>

NamedSets::NamedSets(const Form &form)
    : m_form(form)
    , m_file(QLatin1String(form.file), [this] { return snapshot(); })
{
    const bool isRead = m_file.read([this](QXmlStreamReader &xml) {
        while (xml.readNextStartElement()) {
            if (xml.name() == QLatin1String(m_form.set))
                add(xml);
            else
                xml.skipCurrentElement();
        }
    });
    if (!isRead)
        m_list.clear();
}

void NamedSets::add(QXmlStreamReader &xml)
{
    const QXmlStreamAttributes attributes = xml.attributes();
    NamedSet set;
    set.id = ++m_lastId;
    set.name = attributes.value(QLatin1String("name")).toString();
    set.key = UserFile::storedKey(attributes.value(QLatin1String("hotkey")).toString());
    set.isExpanded = attributes.value(QLatin1String("isExpanded")) == QLatin1String("true");
    while (xml.readNextStartElement()) {
        const bool isList = xml.name() == QLatin1String("StringList") && xml.attributes().value(QLatin1String("name")) == QLatin1String(m_form.entries);
        if (!isList) {
            xml.skipCurrentElement();
            continue;
        }
        while (xml.readNextStartElement()) {
            const QString path = xml.readElementText();
            set.entries += path.startsWith(u';') ? path : u';' + path;
        }
    }
    set.entries.removeDuplicates();
    m_list += set;
}

UserFile::Writer NamedSets::snapshot() const
{
    return [form = m_form, list = m_list](QXmlStreamWriter &xml) {
        for (const NamedSet &set : list) {
            xml.writeStartElement(QLatin1String(form.set));
            xml.writeAttribute(QStringLiteral("name"), storableInXml(set.name));
            xml.writeAttribute(QStringLiteral("isExpanded"), set.isExpanded ? QStringLiteral("true") : QStringLiteral("false"));
            if (form.haveKeys)
                xml.writeAttribute(QStringLiteral("hotkey"), set.key.toString(QKeySequence::PortableText));
            if (!set.entries.isEmpty()) {
                xml.writeStartElement(QStringLiteral("StringList"));
                xml.writeAttribute(QStringLiteral("name"), QLatin1String(form.entries));
                for (const QString &path : set.entries)
                    xml.writeTextElement(QStringLiteral("li"), storableInXml(path));
                xml.writeEndElement();
            }
            xml.writeEndElement();
        }
    };
}

const NamedSet *NamedSets::find(int id) const
{
    const auto set = std::ranges::find(m_list, id, &NamedSet::id);
    return set == m_list.end() ? nullptr : &*set;
}

const NamedSet *NamedSets::find(const QString &name) const
{
    const auto set = std::ranges::find(m_list, name, &NamedSet::name);
    return set == m_list.end() ? nullptr : &*set;
}

QString NamedSets::freeName(const List &list, const QString &name)
{
    QString free = name;
    for (int number = 2; std::ranges::find(list, free, &NamedSet::name) != list.end(); ++number)
        free = name + u' ' + QString::number(number);
    return free;
}

void NamedSets::setList(List list)
{
    for (NamedSet &set : list) {
        if (set.id == 0)
            set.id = ++m_lastId;
        else if (const NamedSet *const before = find(set.id))
            set.isExpanded = before->isExpanded;
    }
    m_list = std::move(list);
    m_file.changed();
    emit changed();
}

void NamedSets::setExpanded(int id, bool isExpanded)
{
    const auto set = std::ranges::find(m_list, id, &NamedSet::id);
    if (set == m_list.end() || set->isExpanded == isExpanded)
        return;
    set->isExpanded = isExpanded;
    m_file.changed();
}
