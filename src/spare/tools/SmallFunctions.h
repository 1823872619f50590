#pragma once

class QIcon;
class QPainter;
class QString;

/// Returns the vertical scale of the painter's world transformation, for drawing handles.
double painterZoom(const QPainter &painter);

/// Always false, as no keys are read at startup on this platform.
inline bool shiftKeyPressed() { return false; }
inline bool altKeyPressed() { return false; }
inline bool controlKeyPressed() { return false; }

/// True if the numbers differ by at most a ten-thousandth of their value.
bool areClose(double a, double b);
/// Makes the icon grey in its off state.
void fixIconSet(QIcon &icon);
void printQString(const QString *text);

inline bool openExternal(const QString &, const QString &) { return false; }
inline void mySetPriority(int) {}
