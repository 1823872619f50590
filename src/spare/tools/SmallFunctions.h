#pragma once

class QIcon;
class QPainter;
class QString;

/// How much the painter's world transformation scales vertical lengths: handles are drawn with it.
double painterZoom(const QPainter &painter);

/// No key is ever read at start-up on this platform.
inline bool shiftKeyPressed() { return false; }
inline bool altKeyPressed() { return false; }
inline bool controlKeyPressed() { return false; }

/// Equal but for a ten-thousandth.
bool areClose(double a, double b);
/// Makes the icon grey while it is off.
void fixIconSet(QIcon &icon);
void printQString(const QString *text);

inline bool openExternal(const QString &, const QString &) { return false; }
inline void mySetPriority(int) {}
