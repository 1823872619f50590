#pragma once

#include "ui/view/HDRImageScene.h"
#include "ui/view/PhaseImage.h"

#include <QList>

/// The picture of a page, or one photo of several: its scene, and what stands behind that. Use it in the GUI thread;
/// engines get copies of what it holds.
class HDRImageScenePivot : public QObject
{
    Q_OBJECT
public:
    explicit HDRImageScenePivot(QObject *parent = nullptr) : QObject(parent), m_scene(new HDRImageScene(this)) {}

    HDRImageScene *getHDRScene() const { return m_scene; }
    /// What it shows; null when there is nothing.
    virtual HDRImage current() const = 0;

    void attachTool(HDRTool *tool);
    void detachTool(HDRTool *tool);
    bool hasAttached(const HDRTool *tool) const { return tool && m_scene->attachedTool() == tool; }

private:
    HDRImageScene *const m_scene;
};

/// Keeps what each step has made, in order, so that a page can show an earlier one or go back to it. The scene shows the
/// last.
class PhaseHDRImageScenePivot : public HDRImageScenePivot
{
    Q_OBJECT
public:
    using Phase = std::shared_ptr<const PhaseImage>;
    /// These begin anew. Pages number their steps as they like.
    enum StartPhase : unsigned { Initialized = 0, PreinitData = 400 };

    using HDRImageScenePivot::HDRImageScenePivot;

    HDRImage current() const override { return m_phases.isEmpty() ? HDRImage() : topPhase()->image(); }
    Phase topPhase() const { return m_phases.isEmpty() ? nullptr : m_phases.last(); }
    /// All but the one that shows: a task may park their pixels.
    QList<Phase> lowerPhases() const { return m_phases.mid(0, m_phases.size() - 1); }

    /// Replaces the one of the same step.
    void setImage(const Phase &image);

    // Where the phase's pixels are parked, have a task bring them back first.
    /// Drops it and what came after it, if there is one.
    void revertByPhase(unsigned phase);

private:
    qsizetype indexOf(unsigned phase) const;
    qsizetype existing(unsigned phase) const;
    void showTop();

    QList<Phase> m_phases;

public:
    // --- Neither program uses what follows

    Phase phaseImageByPhase(unsigned phase) const;
    /// Shows something else for a moment.
    void setPreviewImage(const HDRPreviewImage &preview);
    /// Shows it as the last; nothing is lost.
    void switchToPhase(unsigned phase);
    /// Drops what came after it.
    void revertToPhase(unsigned phase);
    /// Puts it in the place of the last.
    void replaceByPhase(unsigned phase);
};
