#pragma once

#include "ui/view/HDRImageScene.h"
#include "ui/view/PhaseImage.h"

#include <QList>

/// The image of a page, or one of several photos, with its scene. GUI thread only; engines get copies of the image.
class HDRImageScenePivot : public QObject
{
    Q_OBJECT
public:
    explicit HDRImageScenePivot(QObject *parent = nullptr) : QObject(parent), m_scene(new HDRImageScene(this)) {}

    HDRImageScene *getHDRScene() const { return m_scene; }
    /// Returns the displayed image. Null if there is none.
    virtual HDRImage current() const = 0;

    void attachTool(HDRTool *tool);
    void detachTool(HDRTool *tool);
    bool hasAttached(const HDRTool *tool) const { return tool && m_scene->attachedTool() == tool; }

private:
    HDRImageScene *const m_scene;
};

/// Stores the images of all steps in order, so that a page can show or restore earlier ones. The scene shows the last.
class PhaseHDRImageScenePivot : public HDRImageScenePivot
{
    Q_OBJECT
public:
    using Phase = std::shared_ptr<const PhaseImage>;
    /// An image of one of these steps replaces all others. Pages can use any other numbers for their steps.
    enum StartPhase : unsigned { Initialized = 0, PreinitData = 400 };

    using HDRImageScenePivot::HDRImageScenePivot;

    HDRImage current() const override { return m_phases.isEmpty() ? HDRImage() : topPhase()->image(); }
    Phase topPhase() const { return m_phases.isEmpty() ? nullptr : m_phases.last(); }
    /// All images except the displayed one. A task can park their pixels.
    QList<Phase> lowerPhases() const { return m_phases.mid(0, m_phases.size() - 1); }

    /// Replaces the image of the same step, if there is one.
    void setImage(const Phase &image);

    // If the pixels of the phase are parked, first let a task read them back.
    /// Deletes the image of this step and all later ones, if it exists.
    void revertByPhase(unsigned phase);

private:
    qsizetype indexOf(unsigned phase) const;
    qsizetype existing(unsigned phase) const;
    void showTop();

    QList<Phase> m_phases;

public:
    // --- Neither program uses what follows

    Phase phaseImageByPhase(unsigned phase) const;
    /// Shows another image temporarily.
    void setPreviewImage(const HDRPreviewImage &preview);
    /// Moves the image of this step to the end, where it is shown. Deletes nothing.
    void switchToPhase(unsigned phase);
    /// Deletes all images after this one.
    void revertToPhase(unsigned phase);
    /// Moves the image of this step to the end, where it replaces the last one.
    void replaceByPhase(unsigned phase);
};
