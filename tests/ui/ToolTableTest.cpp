#include "ui/DeskCatalog.h"
#include "Asset/source/CameraReaderAsset.h"
#include "core/settings/Preferences.h"
#include "options/Tables.h"
#include "support/Shown.h"
#include "ui/Made.h"
#include "ui/SelectedPhotos.h"
#include "ui/tools/SettingsForm.h"
#include "ui/tools/SettingsWindow.h"
#include "ui/tools/SliderScale.h"
#include "ui/widgets/toolbox/BToolBox.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDoubleSpinBox>
#include <QFile>
#include <QMainWindow>
#include <QRegularExpression>
#include <QToolButton>

/// The table from which the tools panel is generated.
class ToolTableTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheOptions();
    void eachControlEditsItsOption();
};

void ToolTableTest::agreesWithTheOptions()
{
    // Otherwise some options don't exist.
    Preferences::load([](Preferences &preferences) { preferences.profilerMode = true; });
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

/// Each control edits exactly the option in the table, and resetting the tool undoes this.
void ToolTableTest::eachControlEditsItsOption()
{
    DeskCatalog catalog;
    catalog.addPhoto("a.jpg");
    const AssetPtr<ImageMasterAsset> master = catalog.master("a.jpg");
    PhotoCatalog::load(master->cameraReaderAsset());
    master->updateProperties();
    {
        QMainWindow window;
        SettingsWindow::init({});
        auto *const tools = new SettingsWindow(&window);
        tools->defaultSetup();
        window.show();
        select({PhotoCatalog::addVersion(master)});
        QFile file(GLINTMARK_SOURCE_DIR "/forms/tools.tsv");
        QVERIFY(file.open(QIODevice::ReadOnly));
        const QStringList lines = QString::fromUtf8(file.readAll()).split('\n', Qt::SkipEmptyParts), columns = lines.first().split('\t');
        // The values stored by these depend on the photo, its lens or its crop
        const QStringList others{"whitetype", "kelvin", "tint", "profilemake", "profilemodel", "profilelens", "rotateangle", "cropon"};
        QStringList wrong;
        QString title;
        QMap<QString, QString> untouched;
        int edited = 0;
        const QWidget *form = nullptr; // the form of the current tool
        const auto compare = [&](const std::function<void()> &gesture, QStringList expected) {
            QStringList done = made(gesture, [form] { return TestSupport::shown(*form).join(u'\n'); });
            done.removeOne("hasSettings=1");
            expected.sort();
            done.sort();
            if (done != expected)
                wrong << done.join(", ") + " instead of " + expected.join(", ");
            ++edited;
        };
        const auto resetTool = [&] {
            for (auto *const arrow : tools->findChildren<QToolButton *>())
                if (arrow->toolTip() == "Reset " + title && arrow->isVisible())
                    made([arrow] { arrow->click(); });
            for (const QString &left : changes(untouched, storedValues()))
                if (left != "hasSettings=1")
                    wrong << title + " isn't reset: " + left;
        };
        for (const QString &line : lines.mid(1)) {
            const QStringList cells = line.split('\t');
            const auto cell = [&](const char *column) { return cells.value(columns.indexOf(column)); };
            const QString kind = cell("kind"), option = cell("option"), label = cell("label");
            if (kind == "tool") {
                if (!title.isEmpty())
                    resetTool();
                title = label;
                tools->toolBox()->setCurrentTabIndex(int(tools->toolBox()->tabs().indexOf(cell("details").section("tab ", 1))));
                untouched = storedValues();
            }
            auto *const control = tools->findChild<QWidget *>(option + (kind == "slider" ? "_edit" : '_' + kind));
            if (!control || others.contains(option))
                continue;
            if (control->isEnabled() != cell("for").isEmpty() && cell("for") != "main")
                wrong << option + " is for " + cell("for");
            if (!control->isEnabled())
                continue;
            form = control;
            while (!qobject_cast<const SettingsForm *>(form))
                form = form->parentWidget();
            const QMap<QString, QString> now = storedValues();
            QStringList switches;
            for (const QString &name : cell("switch").split(' ', Qt::SkipEmptyParts))
                if (now[name] != "1")
                    switches << name + "=1";
            if (auto *const field = qobject_cast<QDoubleSpinBox *>(control)) {
                const double value = cell("max").toDouble() - 2 * cell("step").toDouble();
                compare([&] { field->setValue(value); }, QStringList{label + ": " + QString::number(value, 'f', cell("decimals").toInt()),
                                                                     option + '=' + QString::number(value / cell("factor").toDouble())} + switches);
            } else if (auto *const box = qobject_cast<QCheckBox *>(control)) {
                for (int i = 0; i < 2; ++i) // and back
                    compare([&] { box->click(); }, {label + (box->isChecked() ? ": Off" : ": On"), option + (box->isChecked() ? "=0" : "=1")});
            } else if (auto *const list = qobject_cast<QComboBox *>(control)) {
                const QString entry = cell("details").section('|', 1, 1), values = entry.contains(':') ? entry.section(':', 1) : option + '=' + entry.section('=', 1);
                QStringList expected{label + ": " + entry.section(QRegularExpression("[:=]"), 0, 0)};
                for (const QString &value : values.split(','))
                    if (now[value.section('=', 0, 0)] != value.section('=', 1))
                        expected << value;
                compare([&] {
                    list->setCurrentIndex(1);
                    emit list->activated(1);
                }, expected + switches);
            }
        }
        resetTool();
        QVERIFY2(wrong.isEmpty(), qPrintable('\n' + wrong.join('\n')));
        QVERIFY(edited > 50);
        select({});
    }
}

GLINTMARK_TEST(ToolTableTest)
#include "ToolTableTest.moc"
