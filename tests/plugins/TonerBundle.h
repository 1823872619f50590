// Creates the folder of the tests' plug-in, as its author would.
#pragma once

#include "core/files/SafeFile.h"
#include "core/props/XMLPropertyScribe.h"
#include "plugins/PluginFileData.h"

#include <QCoreApplication>
#include <QDir>

inline bool makeTonerBundle(const QString &folder, const QList<int> &version = {1, 0, 0}, const QString &identifier = "example.toner", int sdk = 8,
                            const QString &library = "lib/libtoner.so")
{
    PluginFileData manifest;
    manifest.setName("Toner");
    manifest.setIdentifier(identifier);
    manifest.setAuthor("Ann");
    manifest.setWebsite("toner.example");
    manifest.setMajorVersion(version[0]);
    manifest.setMinorVersion(version[1]);
    manifest.setBugfixVersion(version[2]);
    manifest.setSdkVersion(sdk);
    manifest.setResourcesPath("papers");
    manifest.setUiFiles({"ui/toner.ui"});
    manifest.setLocaleFiles({"locale/toner_de.qm"});
    manifest.setLinuxLibFile(library);
    CXMLPropertyScribe scribe;
    const QString copy = folder + "/lib/libtoner.so";
    QFile::remove(copy);
    return QDir().mkpath(folder + "/papers") && SafeFile::write(folder + "/papers/matte.txt", "soft") && QDir().mkpath(folder + "/ui") && QDir().mkpath(folder + "/lib") && QDir().mkpath(folder + "/locale")
        && SafeFile::write(folder + "/locale/toner_de.qm", "texts")
        && QFile::copy(QCoreApplication::applicationDirPath() + "/libtoner.so", copy)
        && SafeFile::write(folder + "/ui/toner.ui", R"(<ui version="4.0"><class>Toner</class><widget class="QWidget" name="Toner">
            <property name="windowTitle"><string>Toner</string></property><layout class="QVBoxLayout">
            <item><widget class="QDoubleSpinBox" name="gain_edit"><property name="ZOLTRI_PLUGIN_NAME" stdset="0"><string>Toner</string></property></widget></item>
            <item><widget class="QDoubleSpinBox" name="paint_edit"><property name="factor" stdset="0"><double>0.0015259</double></property></widget></item></layout></widget></ui>)")
        && scribe.exportXML(&manifest) && scribe.saveDocument(folder + "/Info.gmpxml");
}
