#pragma once

#include <QRect>
#include <QString>

class HDRBaseImage;

/// The options for merging a bracket.
class ComposeOptions
{
public:
    /// Stops between neighbouring exposures, for photos without exposure times.
    float fStop() const { return m_fStop; }
    void setFStop(float stops) { m_fStop = stops; }

    /// The size of the merge. If empty, the merge has the size of the photos.
    QSize composeSize() const { return m_composeSize; }
    void setComposeRect(const QRect &rect) { m_composeSize = rect.size(); }

    /// The path of the camera's response curve.
    QString getCCFFile() const { return m_curve; }
    /// Sets the curve by its name or path; the suffix is optional. If the curve doesn't exist, the default is used.
    void setCCFFile(const QString &name);
    /// Sets the curve for a photo: that of our decoder for raw files, otherwise that of its camera's maker, or the
    /// default one if there is none.
    void setCCFFileFor(const HDRBaseImage &photo);
    void setDefaultCCFFile() { m_curve = defaultCurve(); }

private:
    static QString defaultCurve();

    float m_fStop = 1;
    QString m_curve = defaultCurve();
    QSize m_composeSize{0, 0};
};
