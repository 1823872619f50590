/*
 * Keeps the options of a slide show in memory, with start values that apply until a setter is
 * called. The setters end in set(), which stores the value and then emits one common signal;
 * caption positions pass through place() first, which filters them. The Qt properties give access
 * to the same getters and setters by name, so values read from a file meet the same checks.
 * SlideLayout and the renderer read the getters anew for each layout, so they need no copy that
 * could become outdated.
 */
#pragma once

#include "options/keys/ExifFields.h"

#include <QColor>
#include <QFont>
#include <QObject>
#include <QStringList>

#include <algorithm>

/// The settings of slide shows. Each change emits settingsChanged(). Values are stored by the names of the properties.
class CSlideshowSettings : public QObject
{
    Q_OBJECT
    Q_PROPERTY(eTransitionEffect transitionEffect READ transitionEffect WRITE setTransitionEffect)
    Q_PROPERTY(bool doTransitions READ isDoingTransitions WRITE setDoTransitions)
    Q_PROPERTY(double transitionTime READ transitionTime WRITE setTransitionTime)
    Q_PROPERTY(bool autoAdvance READ doesAutoAdvance WRITE setDoAutoAdvance)
    Q_PROPERTY(double slideTime READ slideTime WRITE setSlideTime)
    Q_PROPERTY(QColor backgroundColor READ backgroundColor WRITE setBackgroundColor)
    Q_PROPERTY(int topPad READ topPad WRITE setTopPad)
    Q_PROPERTY(int bottomPad READ bottomPad WRITE setBottomPad)
    Q_PROPERTY(int leftPad READ leftPad WRITE setLeftPad)
    Q_PROPERTY(int rightPad READ rightPad WRITE setRightPad)
    Q_PROPERTY(int screen READ screen WRITE setScreen)
    Q_PROPERTY(int frameWidth READ frameWidth WRITE setFrameWidth)
    Q_PROPERTY(int frameHeight READ frameHeight WRITE setFrameHeight)
    Q_PROPERTY(QColor frameColor READ frameColor WRITE setFrameColor)
    Q_PROPERTY(bool frameVisible READ isFrameVisible WRITE setFrameVisible)
    Q_PROPERTY(bool guidesVisible READ isGuidesVisible WRITE setGuidesVisible)
    Q_PROPERTY(QString title READ title WRITE setTitle)
    Q_PROPERTY(QFont titleFont READ titleFont WRITE setTitleFont)
    Q_PROPERTY(QColor titleColor READ titleColor WRITE setTitleColor)
    Q_PROPERTY(bool titleInset READ doesTitleInset WRITE setTitleInset)
    Q_PROPERTY(ePosition titlePosition READ titlePosition WRITE setTitlePosition)
    Q_PROPERTY(bool titleVisible READ isTitleVisible WRITE setTitleVisible)
    Q_PROPERTY(QFont exifFont READ exifFont WRITE setExifFont)
    Q_PROPERTY(QColor exifColor READ exifColor WRITE setExifColor)
    Q_PROPERTY(bool exifInset READ doesExifInset WRITE setExifInset)
    Q_PROPERTY(ePosition exifPosition READ exifPosition WRITE setExifPosition)
    Q_PROPERTY(bool exifVisible READ isExifVisible WRITE setExifVisible)
    Q_PROPERTY(QStringList exifProperties READ exifProperties WRITE setExifProperties)

public:
    enum eTransitionEffect { kNone = 0, kFade = 1 };
    Q_ENUM(eTransitionEffect)
    /// The position of a caption: the sum of a row and a column.
    enum ePosition : int { // int, because a file may contain any number
        // Rows and columns have a bit each, so a sum can be tested for either part: kBottomRight
        // is 4 + 32 = 36, and 36 & kBottom is not zero, while 36 & kLeft is. A new row or column
        // needs an unused bit.
        kTop = 1, kMiddle = 2, kBottom = 4, kLeft = 8, kCenter = 16, kRight = 32,
        kTopLeft = kTop + kLeft, kTopCenter = kTop + kCenter, kTopRight = kTop + kRight,
        kMidLeft = kMiddle + kLeft, kMidCenter = kMiddle + kCenter, kMidRight = kMiddle + kRight,
        kBottomLeft = kBottom + kLeft, kBottomCenter = kBottom + kCenter, kBottomRight = kBottom + kRight
    };
    Q_ENUM(ePosition)
    /// The nine valid positions of a caption, row by row.
    static constexpr ePosition positions[] = {kTopLeft, kTopCenter, kTopRight, kMidLeft, kMidCenter, kMidRight, kBottomLeft, kBottomCenter, kBottomRight};

    eTransitionEffect transitionEffect() const { return m_transitionEffect; }
    bool isDoingTransitions() const { return m_doTransitions; }
    double transitionTime() const { return m_transitionTime; }
    bool doesAutoAdvance() const { return m_autoAdvance; }
    /// In seconds.
    double slideTime() const { return m_slideTime; }
    QColor backgroundColor() const { return m_backgroundColor; }
    // Margins around the picture and its frame
    int topPad() const { return m_topPad; }
    int bottomPad() const { return m_bottomPad; }
    int leftPad() const { return m_leftPad; }
    int rightPad() const { return m_rightPad; }
    int screen() const { return m_screen; }
    /// The width of the frame's left and right side. frameHeight() is that of the top and bottom side.
    int frameWidth() const { return m_frameWidth; }
    int frameHeight() const { return m_frameHeight; }
    QColor frameColor() const { return m_frameColor; }
    bool isFrameVisible() const { return m_frameVisible; }
    // The guides are lines at the four margins. The renderer leaves them out in full screen.
    bool isGuidesVisible() const { return m_guidesVisible; }
    QString title() const { return m_title; }
    QFont titleFont() const { return m_titleFont; }
    QColor titleColor() const { return m_titleColor; }
    /// True if the title is placed within the picture, not within the slide.
    bool doesTitleInset() const { return m_titleInset; }
    // One of `positions`, as the start value is valid and place() rejects others. The layout
    // relies on this and doesn't check again.
    ePosition titlePosition() const { return m_titlePosition; }
    bool isTitleVisible() const { return m_titleVisible; }
    QFont exifFont() const { return m_exifFont; }
    QColor exifColor() const { return m_exifColor; }
    bool doesExifInset() const { return m_exifInset; }
    ePosition exifPosition() const { return m_exifPosition; }
    bool isExifVisible() const { return m_exifVisible; }
    /// The metadata fields, in the order of their lines, with their names in IptcDataDisplay.
    const QStringList &exifProperties() const { return m_exifProperties; }

    // Any number but that of kFade becomes kNone, so a value of 5 turns the effect off. Invalid
    // caption positions are treated differently: they leave the old value in place.
    void setTransitionEffect(eTransitionEffect effect) { set(m_transitionEffect, effect == kFade ? kFade : kNone); }
    void setDoTransitions(bool on) { set(m_doTransitions, on); }
    void setTransitionTime(double seconds) { set(m_transitionTime, seconds); }
    void setDoAutoAdvance(bool on) { set(m_autoAdvance, on); }
    void setSlideTime(double seconds) { set(m_slideTime, seconds); }
    void setBackgroundColor(const QColor &color) { set(m_backgroundColor, color); }
    // Margins aren't limited here. If they leave no room, SlideLayout has no picture: on a slide
    // 120 pixels wide, margins of 50 + 50 and frame sides of 10 + 10 leave a width of 0.
    void setTopPad(int pixels) { set(m_topPad, pixels); }
    void setBottomPad(int pixels) { set(m_bottomPad, pixels); }
    void setLeftPad(int pixels) { set(m_leftPad, pixels); }
    void setRightPad(int pixels) { set(m_rightPad, pixels); }
    void setScreen(int number) { set(m_screen, number); }
    // Counts twice, for the left and the right side. The layout first reserves this space even for
    // an invisible frame, and then lets the picture grow into it.
    void setFrameWidth(int pixels) { set(m_frameWidth, pixels); }
    void setFrameHeight(int pixels) { set(m_frameHeight, pixels); }
    void setFrameColor(const QColor &color) { set(m_frameColor, color); }
    // Also changes the size of the picture, not just the colour around it, as the picture fills
    // the frame's space when the frame is off.
    void setFrameVisible(bool on) { set(m_frameVisible, on); }
    void setGuidesVisible(bool on) { set(m_guidesVisible, on); }
    void setTitle(const QString &text) { set(m_title, text); }
    void setTitleFont(const QFont &font) { set(m_titleFont, font); }
    void setTitleColor(const QColor &color) { set(m_titleColor, color); }
    void setTitleInset(bool on) { set(m_titleInset, on); }
    void setTitlePosition(ePosition position) { place(m_titlePosition, position); }
    void setTitleVisible(bool on) { set(m_titleVisible, on); }
    void setExifFont(const QFont &font) { set(m_exifFont, font); }
    void setExifColor(const QColor &color) { set(m_exifColor, color); }
    void setExifInset(bool on) { set(m_exifInset, on); }
    void setExifPosition(ePosition position) { place(m_exifPosition, position); }
    void setExifVisible(bool on) { set(m_exifVisible, on); }
    // A field that is listed twice gets two lines. An empty list leaves no block of metadata, even
    // if exifVisible is on.
    void setExifProperties(const QStringList &fields) { set(m_exifProperties, fields); }

signals:
    // Doesn't say which setting has changed, so receivers must read again whatever they depend on.
    void settingsChanged();

private:
    // Stores first and emits afterwards, so that directly connected receivers read the new value.
    // There is no comparison with the old value: setting the same one again emits too. A receiver
    // that sets an option in response must therefore have a condition of its own, or it would call
    // itself without end.
    template<typename Value> void set(Value &value, const Value &to)
    {
        value = to;
        emit settingsChanged();
    }
    /// Moves a caption. Ignores invalid positions, which a file may contain.
    void place(ePosition &caption, ePosition to)
    {
        // Compares with the whole list, as testing single bits would accept mixtures: 3 is kTop +
        // kMiddle and has no column. For such a number nothing is stored and no signal is emitted.
        if (std::ranges::find(positions, to) != std::end(positions))
            set(caption, to);
    }

    eTransitionEffect m_transitionEffect = kNone;
    bool m_doTransitions = false;
    double m_transitionTime = 0.5;
    bool m_autoAdvance = true;
    double m_slideTime = 1;
    QColor m_backgroundColor{95, 95, 95};
    int m_topPad = 50, m_bottomPad = 50, m_leftPad = 50, m_rightPad = 50;
    int m_screen = -1;
    int m_frameWidth = 10, m_frameHeight = 10;
    QColor m_frameColor{240, 240, 240};
    bool m_frameVisible = true;
    bool m_guidesVisible = true;
    // Translated when the object is created. A later change of language doesn't affect it.
    QString m_title = tr("Slideshow");
    // Qt substitutes another family where this one isn't installed, so text widths must be
    // measured, not assumed.
    QFont m_titleFont{QStringLiteral("Optima"), 20};
    QColor m_titleColor = Qt::white;
    // At first the title is at the top left of the slide and the metadata at the bottom right of
    // the picture, so the two aren't stacked as one block.
    bool m_titleInset = false;
    ePosition m_titlePosition = kTopLeft;
    bool m_titleVisible = true;
    QFont m_exifFont{QStringLiteral("Optima"), 14};
    QColor m_exifColor = Qt::white;
    bool m_exifInset = true;
    ePosition m_exifPosition = kBottomRight;
    bool m_exifVisible = true;
    // The order here is the order of the lines. These names are also the keys that the renderer
    // passes to IptcDataDisplay for the labels and values.
    QStringList m_exifProperties{ExifFields::iso.name, ExifFields::exposureTime.name, ExifFields::fNumber.name,
                                 ExifFields::focalLength.name};
};
