#pragma once

#include <QRect>
#include <QString>

class HDRBaseImage;

/// How to merge a bracket.
class ComposeOptions
{
public:
    /// Stops from one exposure to the next, for photos without exposure times.
    float fStop() const { return m_fStop; }
    void setFStop(float stops) { m_fStop = stops; }

    /// The size in which to merge; empty: the photos' own.
    QSize composeSize() const { return m_composeSize; }
    void setComposeRect(const QRect &rect) { m_composeSize = rect.size(); }

    /// Path of the camera's response curve.
    QString getCCFFile() const { return m_curve; }
    /// By the name of a curve or its path; the suffix may be missing. One that doesn't exist means the default.
    void setCCFFile(const QString &name);
    /// The one that serves a photo: our own decoder's for raw files, else that of the camera's maker, or the default.
    void setCCFFileFor(const HDRBaseImage &photo);
    void setDefaultCCFFile() { m_curve = defaultCurve(); }

private:
    static QString defaultCurve();

    float m_fStop = 1;
    QString m_curve = defaultCurve();
    QSize m_composeSize{0, 0};
};
