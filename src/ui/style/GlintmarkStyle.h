#pragma once

#include <QPalette>
#include <QProxyStyle>
#include <QString>

namespace GlintmarkStyle {

/// The program's look: a widget style, a style sheet and a palette that always travel together. Nothing is set on the
/// application; each window, panel and pop-up that wants the look calls applyTo() on itself; dialogs get it
/// from DialogLook.
class Style : public QProxyStyle
{
    Q_OBJECT
public:
    Style();

    /// The style of this platform; the caller owns it.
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
    /// Declarations for style-sheet rules, not fonts.
    virtual QString headingFont() const { return QString(); }

    void applyTo(QWidget *widget);
    /// The latest press on a slider was beside its thumb, and has fetched it: a double click there means the place, not the thumb.
    static bool hasFetchedThumb() { return s_fetchedThumb; }

private:
    QString m_styleSheet;
    QPalette m_palette;
    bool m_paletteRead = false;
    static inline bool s_fetchedThumb = false;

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
