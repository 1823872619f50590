/*
 * Connects tools and step images with the scene. The phase pivot keeps a list whose last entry is
 * the displayed one; its methods rearrange or shorten that list and then call showTop(), which
 * brings the scene in line with it. Methods that need a certain step throw if it is absent, except
 * revertByPhase(), which does nothing.
 */
#include "ui/view/HDRImageScenePivot.h"

#include "base/HDRException.h"

void HDRImageScenePivot::attachTool(HDRTool *tool)
{
    if (!tool)
        throw InvalidArgumentException(QStringLiteral("null tool"));
    // Detaching here means that even the tool already attached is set up anew; the scene alone
    // would ignore it.
    m_scene->detachTool();
    m_scene->attachTool(tool);
}

void HDRImageScenePivot::detachTool(HDRTool *tool)
{
    if (!hasAttached(tool))
        throw LogicException(QStringLiteral("NO tool can be detached!"));
    m_scene->detachTool();
}

/// Returns the latest one, or -1 if there is none.
qsizetype PhaseHDRImageScenePivot::indexOf(unsigned phase) const
{
    const auto found = std::find_if(m_phases.rbegin(), m_phases.rend(), [phase](const Phase &image) { return image->phase == phase; });
    // With four images and a match at index 2, rend - found is 3, which gives 2. Without a match
    // it is 0, which gives -1.
    return m_phases.rend() - found - 1;
}

qsizetype PhaseHDRImageScenePivot::existing(unsigned phase) const
{
    const qsizetype index = indexOf(phase);
    if (index < 0)
        throw InvalidArgumentException(QStringLiteral("no such phase"));
    return index;
}

PhaseHDRImageScenePivot::Phase PhaseHDRImageScenePivot::phaseImageByPhase(unsigned phase) const
{
    // value() returns a null pointer for index -1.
    return m_phases.value(indexOf(phase));
}

void PhaseHDRImageScenePivot::setImage(const Phase &image)
{
    if (!image)
        throw InvalidArgumentException(QStringLiteral("null phase image"));
    // Other steps lose just their own former image; the new one goes to the end, even if the
    // former was in the middle.
    if (image->phase == Initialized || image->phase == PreinitData)
        m_phases.clear();
    else if (const qsizetype former = indexOf(image->phase); former >= 0)
        m_phases.removeAt(former);
    m_phases << image;
    showTop();
}

void PhaseHDRImageScenePivot::setPreviewImage(const HDRPreviewImage &preview)
{
    // Keeps the present image size, so the scene's area stays. The list is untouched, so the next
    // showTop() replaces this preview.
    getHDRScene()->setSceneImage(preview, getHDRScene()->imageRect().size().toSize());
}

void PhaseHDRImageScenePivot::switchToPhase(unsigned phase)
{
    m_phases.move(existing(phase), m_phases.size() - 1);
    showTop();
}

void PhaseHDRImageScenePivot::revertToPhase(unsigned phase)
{
    m_phases.resize(existing(phase) + 1);
    showTop();
}

void PhaseHDRImageScenePivot::replaceByPhase(unsigned phase)
{
    const qsizetype index = existing(phase);
    // For steps A, B, C and phase B, takeAt() leaves A, C, and B then overwrites C: A, B remain.
    if (index < m_phases.size() - 1)
        m_phases.last() = m_phases.takeAt(index);
    else
        m_phases.removeLast();
    showTop();
}

void PhaseHDRImageScenePivot::revertByPhase(unsigned phase)
{
    const qsizetype index = indexOf(phase);
    if (index < 0)
        return;
    // The index becomes the new length: for A, B, C and phase B it is 1, so A remains.
    m_phases.resize(index);
    showTop();
}

void PhaseHDRImageScenePivot::showTop()
{
    if (m_phases.isEmpty())
        getHDRScene()->clear();
    else
        getHDRScene()->setSceneImage(current(), topPhase()->fullSize);
}
