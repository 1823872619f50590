#include "core/settings/Preferences.h"
#include "options/Tables.h"
#include "support/TestMain.h"
#include "ui/tools/SliderScale.h"

#include <QFile>

/// The table from which the tools panel is made.
class ToolTableTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheOptions();
};

void ToolTableTest::agreesWithTheOptions()
{
    Preferences::load([](Preferences &preferences) { preferences.profilerMode = true; }); // else some options aren't there
    buildOptionTables();
    QFile file(GLINTMARK_SOURCE_DIR "/forms/tools.tsv");
    QVERIFY(file.open(QIODevice::ReadOnly));
    const QStringList lines = QString::fromUtf8(file.readAll()).split('\n', Qt::SkipEmptyParts), columns = lines.first().split('\t');
    QHash<QString, int> uses;
    QStringList wrong;
    for (const QString &line : lines.mid(1)) {
        const QStringList cells = line.split('\t');
        const auto cell = [&](const char *column) { return cells.value(columns.indexOf(column)); };
        const OptionTable &table = *OptionList::s_table;
        for (const QString &name : cell("switch").split(' ', Qt::SkipEmptyParts))
            if (table.idFromName(name, 0) < 0)
                wrong << line;
        const int id = table.idFromName(cell("option"), 0);
        const OptionDefinition *const option = id < 0 ? nullptr : table.definition(id, 0);
        if (!option) {
            if (QStringList{"slider", "edit", "check", "none"}.contains(cell("kind")))
                wrong << line;
            continue;
        }
        ++uses[option->name];
        const QString shown = cell("default"), entries = '|' + cell("details") + '|';
        bool isNumber = false;
        const double number = shown.toDouble(&isNumber), factory = option->defaultValue.toDouble();
        if (isNumber && (qAbs(number - factory * cell("factor").toDouble()) > 1e-6 || number < cell("min").toDouble() || number > cell("max").toDouble()))
            wrong << line;
        const SliderScale scale{cell("min").toDouble(), cell("max").toDouble(), cell("decimals").toInt(), SliderScale::wayOf(cell("map"))};
        for (const double value : {scale.minimum, isNumber ? number : scale.minimum, scale.maximum})
            if (cell("kind") == "slider" && scale.valueAt(scale.positionOf(value)) != value)
                wrong << line;
        if (cell("kind") == "check" && (shown == "on") != option->defaultValue.toBool())
            wrong << line;
        if (cell("kind") == "combo" && entries.contains('=') && !entries.contains(QString("|%1=%2|").arg(shown).arg(factory)))
            wrong << line;
    }
    for (int slot = 0; slot < OptionList::s_table->count(); ++slot) {
        const OptionDefinition &option = *OptionList::s_table->definition(slot);
        const bool isMetadata = option.flags & OptionIsMetadata || QStringList{"Metadata", "IPTC", "GPS"}.contains(option.groupKey);
        if (option.owner == 0 && !isMetadata && uses.value(option.name) != 1)
            wrong << QString("%1 has %2 lines").arg(option.name).arg(uses.value(option.name));
    }
    QVERIFY2(wrong.isEmpty(), qPrintable('\n' + wrong.join('\n')));
}

GLINTMARK_TEST(ToolTableTest)
#include "ToolTableTest.moc"
