#pragma once

#include "slideshow/CSlideshowSettings.h"

#include <QWidget>

#include <functional>

class CSlideshowController;
class QCheckBox;
class QListWidget;
class QPushButton;
class QVBoxLayout;

/// The settings of a slide show, which apply immediately, and the button that plays it.
class CSlideshowSettingsView : public QWidget
{
    Q_OBJECT
public:
    /// Asks the user for metadata fields.
    using FieldChooser = std::function<QStringList(QWidget *parent)>;

    /// The controller must outlive this view.
    CSlideshowSettingsView(QWidget *parent, CSlideshowController *controller, FieldChooser chooseFields);

private:
    template<typename Value> using Setter = void (CSlideshowSettings::*)(Value);

    /// Adds a section, and returns the layout for its contents.
    QVBoxLayout *addSection(QVBoxLayout *all, const QString &title, const char *name);
    QCheckBox *addCheck(const QString &text, bool isOn, Setter<bool> set);
    QWidget *makePixels(const QString &name, int maximum, int value, Setter<int> set);
    QWidget *makeColor(const QColor &color, Setter<const QColor &> set);
    QWidget *makeFont(QFont (CSlideshowSettings::*get)() const, Setter<const QFont &> set);
    QWidget *makePosition(int position, Setter<CSlideshowSettings::ePosition> set);

    void fillPlayback(QVBoxLayout *column);
    void fillLayout(QVBoxLayout *column);
    void fillTitle(QVBoxLayout *column);
    void fillExif(QVBoxLayout *column);
    QWidget *makePlayRow();

    void updateExifList();
    void addExifAction();
    void removeExifAction();
    void playAction();

    CSlideshowController *const m_controller;
    CSlideshowSettings &m_settings;
    const FieldChooser m_chooseFields;
    QListWidget *m_fields = nullptr;
    QCheckBox *m_fullScreen = nullptr;
    QPushButton *m_play = nullptr;
};
