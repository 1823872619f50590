#pragma once

#include <QPalette>
#include <QProxyStyle>
#include <QString>

namespace GlintmarkStyle {

/// The program's look: a widget style, a style sheet and a palette, which are only used together. Nothing is set on the
/// application: each window, panel and pop-up calls applyTo() for itself, and dialogs get the look from DialogLook.
class Style : public QProxyStyle
{
    Q_OBJECT
public:
    Style();

    /// Creates the style for this platform. The caller owns it.
    static Style *makePlatformStyle();

    int styleHint(StyleHint hint, const QStyleOption *option = nullptr, const QWidget *widget = nullptr,
                  QStyleHintReturn *returnData = nullptr) const override;
    QIcon standardIcon(StandardPixmap icon, const QStyleOption *option = nullptr, const QWidget *widget = nullptr) const override;
    void polish(QWidget *widget) override;
    using QProxyStyle::polish;
    bool eventFilter(QObject *watched, QEvent *event) override;
    void drawPrimitive(PrimitiveElement element, const QStyleOption *option, QPainter *painter, const QWidget *widget = nullptr) const override;

    virtual QString styleSheet();
    virtual QPalette palette();
    /// Returns declarations for a style sheet, not a font.
    virtual QString headingFont() const { return QString(); }

    void applyTo(QWidget *widget);
    /// True if the last press on a slider was beside its thumb and has moved the thumb there. A double click then
    /// applies to that place, not to the thumb.
    static bool hasMovedThumb() { return s_hasMovedThumb; }

private:
    QString m_styleSheet;
    QPalette m_palette;
    bool m_paletteRead = false;
    static inline bool s_hasMovedThumb = false;

public:
    // --- Neither program uses what follows

    virtual QString toolbarFont() const { return QString(); }
};

class LinuxStyle : public Style
{
    Q_OBJECT
public:
    QString styleSheet() override;
    QString headingFont() const override;

    // --- Neither program uses what follows

    QString toolbarFont() const override;
};

}
