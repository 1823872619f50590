#include "PythonEngine/PythonPresetMethod.h"
#include "base/HDRException.h"
#include "presets/ToolPreset.h"

#include "support/TestMain.h"

#include <QElapsedTimer>

class ToolPresetTest : public QObject
{
    Q_OBJECT

private slots:
    void presetsReadBack();
    void scriptsCompute();
    void scriptsCantHarm_data();
    void scriptsCantHarm();
    void providedPresetsLoad();

private:
    QString write(const QByteArray &script)
    {
        QFile file(m_folder.filePath("preset.DaxScript"));
        if (!file.open(QIODevice::WriteOnly) || file.write(script) != script.size())
            qFatal("no script");
        return file.fileName();
    }

    QTemporaryDir m_folder;
};

void ToolPresetTest::presetsReadBack()
{
    ToolPreset brush(ToolPreset::CloneBrush);
    const QStringList lines = brush.generatePresetScript({}).split('\n');
    QCOMPARE(lines[11], QStringLiteral("def Preset_CloneBrush():"));
    QCOMPARE(lines[44], QString(12, ' ') + "}, ");

    brush.set("BrushTip/Size", 77);
    brush.set("Aligned", false);
    const QString path = m_folder.filePath("a.DaxScript");
    brush.saveParamsToFile(path, {QStringLiteral("J\u00f6rg O'Neil \\"), {}, {}});
    ToolPreset loaded(ToolPreset::CloneBrush);
    loaded.loadParamsFromFile(path);
    QCOMPARE(loaded.number("BrushTip/Size"), 77);
    QVERIFY(!loaded.isTrue("Aligned"));
    QVERIFY(loaded.isTrue("SampleMerged"));
    QCOMPARE(loaded.generatePresetScript({}), brush.generatePresetScript({}));

    ToolPreset straighten(ToolPreset::Straighten);
    straighten.set("GuidelineCenter", QStringLiteral("(0.25,0.75)"));
    straighten.saveParamsToFile(path, {});
    ToolPreset again(ToolPreset::Straighten);
    again.loadParamsFromFile(path);
    QCOMPARE(again.text("GuidelineCenter"), QStringLiteral("(0.25,0.75)"));
}

void ToolPresetTest::scriptsCompute()
{
    ToolPreset brush(ToolPreset::CloneBrush);
    brush.set("BrushTip/Hardness", 12);
    brush.loadParamsFromFile(write("from OxrApp import *\nimport math\ndef Preset_CloneBrush():\n"
                                   "    return {'BrushTip': {'Size': int(math.sqrt(81)), 'Step': math.inf, 'Shape': 5, 'Unknown': 1}, 'Aligned': False}\n \n"));
    QCOMPARE(brush.number("BrushTip/Size"), 9);
    QCOMPARE(brush.number("BrushTip/Hardness"), 12);
    QCOMPARE(brush.number("BrushTip/Step"), 10);
    QCOMPARE(brush.text("BrushTip/Shape"), QStringLiteral("App.Constants.BrushShape.Round"));
    QVERIFY(!brush.isTrue("Aligned"));
}

void ToolPresetTest::scriptsCantHarm_data()
{
    QTest::addColumn<QByteArray>("body");
    const QByteArray marked = m_folder.filePath("harmed").toUtf8();
    QTest::newRow("imports") << QByteArray("import os\n    return {}");
    QTest::newRow("opens files") << QByteArray("open('" + marked + "', 'w')\n    return {}");
    QTest::newRow("finds its way out") << QByteArray(
        "system = [c for c in ().__class__.__base__.__subclasses__() if c.__name__ == '_wrap_close'][0].__init__.__globals__['system']\n"
        "    system('touch " + marked + "')\n    import os");
    QTest::newRow("reaches the opener") << QByteArray("import random\n    random._os.open('" + marked + "', 65)\n    return {}");
    QTest::newRow("never ends") << QByteArray("while True: pass");
    QTest::newRow("takes all memory") << QByteArray("x = 'a' * 10 ** 9\n    return {}");
    QTest::newRow("says too much") << QByteArray("return {'a': 'b' * 2000000}");
    QTest::newRow("returns nothing") << QByteArray("pass");
}

void ToolPresetTest::scriptsCantHarm()
{
    QFETCH(QByteArray, body);
    QElapsedTimer clock;
    clock.start();
    QVERIFY_THROWS_EXCEPTION(IOException, runPresetMethod(write("def Preset_Crop():\n    " + body + '\n'), "Preset_Crop"));
    QVERIFY(!QFile::exists(m_folder.filePath("harmed")));
    QVERIFY(clock.elapsed() < 8000);
}

void ToolPresetTest::providedPresetsLoad()
{
    int count = 0;
    for (const auto tool : {ToolPreset::CloneBrush, ToolPreset::Crop, ToolPreset::Straighten}) {
        for (const PresetFile &file : ToolPreset::FilterFiles(tool)) {
            if (!file.isUsers) {
                ToolPreset(tool).loadParamsFromFile(file.path);
                ++count;
            }
        }
    }
    QVERIFY(count >= 10);
    for (const PresetFile &file : ToolPreset::brushTips())
        ToolPreset(ToolPreset::CloneBrush).loadParamsFromFile(file.path);
}

GLINTMARK_TEST(ToolPresetTest)
#include "ToolPresetTest.moc"
