// Writes the forms of the tools panel, and the list of its tabs, from the table of tools. Forms made by hand are copied.
//
//     make_forms FOLDER_OF_THE_TABLE FOLDER_OF_THE_FORMS
#include <QDir>
#include <QFileInfo>
#include <QHash>
#include <QSaveFile>
#include <QXmlStreamWriter>

#include <cstdio>
#include <cstdlib>

namespace {

using Row = QHash<QString, QString>; ///< by column

[[noreturn]] void giveUp(const QString &problem)
{
    std::fprintf(stderr, "make_forms: %s\n", qPrintable(problem));
    std::exit(1);
}

struct Tool
{
    Row title;
    QList<Row> controls;
    bool isMadeByHand() const
    {
        return std::ranges::any_of(controls, [](const Row &row) { return row["kind"] == "own"; });
    }
    QString name() const { return title["form"].section(u'/', -1); }
};

QList<Tool> readTable(const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        giveUp("can't read " + path);
    const QStringList lines = QString::fromUtf8(file.readAll()).split(u'\n', Qt::SkipEmptyParts);
    const QStringList columns = lines.value(0).split(u'\t');
    QList<Tool> tools;
    for (const QString &line : lines.mid(1)) {
        const QStringList cells = line.split(u'\t');
        if (cells.size() != columns.size())
            giveUp("a line has too few or too many columns: " + line);
        Row row;
        for (qsizetype i = 0; i < cells.size(); ++i)
            row[columns[i]] = cells[i];
        if (row["kind"] == "tool" || row["kind"] == "later")
            tools.append({row, {}});
        else if (row["kind"] != "none" && (tools.isEmpty() || tools.last().title["form"] != row["form"]))
            giveUp("a control outside its tool: " + line);
        else if (row["kind"] != "none")
            tools.last().controls.append(row);
    }
    // Their widgets aren't there yet
    tools.removeIf([](const Tool &tool) { return tool.title["kind"] == "later"; });
    return tools;
}

/// One .ui file.
class Form
{
public:
    explicit Form(QIODevice *file) : m_xml(file) { m_xml.setAutoFormatting(true); }
    void write(const Tool &tool);

private:
    void begin(const char *element, const QString &attribute, const QString &value, const QString &name = {});
    void end() { m_xml.writeEndElement(); }
    /// `type` is the element's name in a form: string, number, bool, enum...
    void property(const char *name, const char *type, const QString &value, bool isDynamic = false);
    void beginRow(const QString &name, const QString &stretch = {});
    void beginWidget(const QString &type, const Row &row, const char *ending);
    void binding(const Row &row);
    void spacer();

    void writeRow(const QList<Row> &row);
    void label(const Row &row, const char *buddy);
    void field(const Row &row);
    void slider(const Row &row);
    void choice(const Row &row);
    void button(const Row &row);

    QXmlStreamWriter m_xml;
};

void Form::begin(const char *element, const QString &attribute, const QString &value, const QString &name)
{
    m_xml.writeStartElement(element);
    m_xml.writeAttribute(attribute, value);
    if (!name.isEmpty())
        m_xml.writeAttribute("name", name);
}

void Form::property(const char *name, const char *type, const QString &value, bool isDynamic)
{
    begin("property", "name", name);
    if (isDynamic)
        m_xml.writeAttribute("stdset", "0");
    if (!qstrcmp(type, "stringlist")) {
        m_xml.writeStartElement(type);
        m_xml.writeAttribute("notr", "true");
        for (const QString &part : value.split(u'|'))
            m_xml.writeTextElement("string", part);
        end();
    } else {
        m_xml.writeStartElement(type);
        if (isDynamic && !qstrcmp(type, "string"))
            m_xml.writeAttribute("notr", "true");
        m_xml.writeCharacters(value);
        end();
    }
    end();
}

/// An item with a row of widgets.
void Form::beginRow(const QString &name, const QString &stretch)
{
    m_xml.writeStartElement("item");
    begin("layout", "class", "QHBoxLayout", name + "_row");
    if (!stretch.isEmpty())
        m_xml.writeAttribute("stretch", stretch);
    property("spacing", "number", "4");
}

void Form::beginWidget(const QString &type, const Row &row, const char *ending)
{
    m_xml.writeStartElement("item");
    begin("widget", "class", type, row["option"] + ending);
    if (!row["tip"].isEmpty())
        property("toolTip", "string", row["tip"]);
}

/// What the program has to know of a control beyond the option in its name.
void Form::binding(const Row &row)
{
    if (!row["factor"].isEmpty() && row["factor"] != "1")
        property("factor", "double", row["factor"], true);
    for (const char *name : {"map", "switch", "for"})
        if (!row[name].isEmpty() && row[name] != "linear")
            property(name, "string", row[name], true);
}

void Form::spacer()
{
    m_xml.writeStartElement("item");
    begin("spacer", "name", "gap");
    property("orientation", "enum", "Qt::Horizontal");
    end();
    end();
}

void Form::label(const Row &row, const char *buddy)
{
    beginWidget("QLabel", row, "_label");
    property("text", "string", row["label"]);
    property("buddy", "cstring", row["option"] + buddy);
    end();
    end();
}

void Form::field(const Row &row)
{
    beginWidget("QDoubleSpinBox", row, "_edit");
    for (const char *limit : {"minimumSize", "maximumSize"}) {
        begin("property", "name", limit);
        m_xml.writeStartElement("size");
        m_xml.writeTextElement("width", "64");
        m_xml.writeTextElement("height", "20");
        end();
        end();
    }
    property("alignment", "set", "Qt::AlignRight|Qt::AlignVCenter");
    property("buttonSymbols", "enum", "QAbstractSpinBox::NoButtons");
    property("keyboardTracking", "bool", "false");
    property("decimals", "number", row["decimals"]);
    property("minimum", "double", row["min"]);
    property("maximum", "double", row["max"]);
    property("singleStep", "double", row["step"]);
    if (!row["unit"].isEmpty())
        property("suffix", "string", row["unit"] == "°" ? row["unit"] : u' ' + row["unit"]);
    binding(row);
    end();
    end();
}

void Form::slider(const Row &row)
{
    beginWidget("QSlider", row, "_slider");
    property("accessibleName", "string", row["label"]); // a label can only name one widget, and names the field
    property("orientation", "enum", "Qt::Horizontal");
    binding(row);
    end();
    end();
}

/// Entries read "Text=value" or "Text:option=value,option=value".
void Form::choice(const Row &row)
{
    beginWidget("QComboBox", row, "_combo");
    begin("property", "name", "sizePolicy");
    begin("sizepolicy", "hsizetype", "Ignored");
    m_xml.writeAttribute("vsizetype", "Fixed");
    end();
    end();
    binding(row);
    QStringList texts, sets;
    if (row["details"].contains(u'='))
        for (const QString &entry : row["details"].split(u'|')) {
            const bool hasOptions = entry.contains(u':');
            const QChar separator = hasOptions ? u':' : u'=';
            texts += entry.section(separator, 0, 0);
            sets += hasOptions ? entry.section(separator, 1) : row["option"] + u'=' + entry.section(separator, 1);
        }
    if (!sets.isEmpty())
        property("sets", "stringlist", sets.join(u'|'), true);
    for (const QString &text : std::as_const(texts)) {
        m_xml.writeStartElement("item");
        property("text", "string", text);
        end();
    }
    end();
    end();
}

/// Details read "class ButtonWidget; call buttonClickWhite" or "action Straighten".
void Form::button(const Row &row)
{
    QHash<QString, QString> details;
    for (const QString &detail : row["details"].split(u';'))
        details[detail.trimmed().section(u' ', 0, 0)] = detail.trimmed().section(u' ', 1);
    const bool hasText = !row["label"].isEmpty();
    beginWidget(details.value("class", hasText ? "QPushButton" : "QToolButton"), row, "_button");
    if (hasText)
        property("text", "string", row["label"]);
    binding(row);
    if (details.contains("call"))
        property("call", "string", details["call"], true);
    if (details.contains("action"))
        property("action", "string", details["action"], true);
    end();
    end();
}

/// Buttons stand beside what they belong to.
void Form::writeRow(const QList<Row> &controls)
{
    const Row &first = controls.first();
    const QString kind = first["kind"];
    if (kind == "button") {
        beginRow(first["option"]);
        for (const Row &row : controls)
            button(row);
        spacer();
    } else if (kind == "combo") {
        beginRow(first["option"], controls.size() > 1 ? "2,3,0" : "2,3");
        label(first, "_combo");
        choice(first);
        for (const Row &row : controls.mid(1))
            button(row);
    } else if (kind == "check") {
        beginRow(first["option"], controls.size() > 1 ? "1,1" : "1");
        beginWidget("QCheckBox", first, "_check");
        property("text", "string", first["label"]);
        binding(first);
        end();
        end();
        for (const Row &row : controls.mid(1))
            button(row);
    } else if (kind == "widget") {
        beginRow(first["option"]);
        beginWidget(first["details"].section(u' ', 1, 1).remove(u';').remove(u','), first, "_widget");
        end();
        end();
    } else if (kind == "slider" || kind == "edit") {
        beginRow(first["option"]);
        label(first, "_edit");
        field(first);
        if (kind == "slider") {
            end();
            end();
            beginRow(first["option"] + "_slider");
            property("leftMargin", "number", "8");
            property("rightMargin", "number", "8");
            slider(first);
        }
    } else {
        giveUp("no such kind of control: " + kind);
    }
    end();
    end();
}

void Form::write(const Tool &tool)
{
    m_xml.writeStartDocument();
    begin("ui", "version", "4.0");
    m_xml.writeTextElement("class", tool.name());
    begin("widget", "class", "SettingsWidget", tool.name());
    property("windowTitle", "string", tool.title["label"]);
    begin("layout", "class", "QVBoxLayout", "rows");
    property("spacing", "number", "4");
    for (const char *margin : {"leftMargin", "rightMargin"})
        property(margin, "number", "8");
    property("topMargin", "number", "2");
    property("bottomMargin", "number", "8");
    QList<Row> row;
    for (const Row &control : tool.controls) {
        const bool standsBeside = control["kind"] == "button" && !row.isEmpty()
            && QStringList{"combo", "check", "button"}.contains(row.first()["kind"]);
        if (!standsBeside && !row.isEmpty()) {
            writeRow(row);
            row.clear();
        }
        row += control;
    }
    writeRow(row);
    end();
    end();
    end();
    m_xml.writeEndDocument();
}

}

int main(int argc, char **argv)
{
    if (argc != 3)
        giveUp("needs the folder of the table, and that of the forms");
    const QString source = QString::fromLocal8Bit(argv[1]), target = QString::fromLocal8Bit(argv[2]);
    QStringList tabs;
    QHash<QString, QStringList> toolsOfTab;
    for (const Tool &tool : readTable(source + "/tools.tsv")) {
        const QString name = tool.title["form"], tab = tool.title["details"].section(u' ', 1), path = target + u'/' + name + ".ui";
        if (!tabs.contains(tab))
            tabs += tab;
        toolsOfTab[tab] += name;
        QDir().mkpath(QFileInfo(path).path());
        if (tool.isMadeByHand()) {
            if (!QFile::copy(source + u'/' + name + ".ui", path))
                giveUp("no form for " + name);
            continue;
        }
        QSaveFile file(path);
        if (!file.open(QIODevice::WriteOnly))
            giveUp("can't write " + path);
        Form(&file).write(tool);
        if (!file.commit())
            giveUp("can't write " + path);
    }
    // Last: it tells the build that all is there
    QSaveFile list(target + "/tabs");
    if (!list.open(QIODevice::WriteOnly))
        giveUp("can't write the list of tabs");
    for (const QString &tab : std::as_const(tabs))
        list.write((tab + ": " + toolsOfTab[tab].join(", ") + u'\n').toUtf8());
    return list.commit() ? 0 : 1;
}
