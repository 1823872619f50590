#pragma once

#include "spare/animation/Animator.h"

#include <QLayout>

/// Emits signals when layouts have had enough time to reach a new size. Doesn't change the layouts.
class QLayoutAnimator : public Animator<QLayout, QSize>
{
    Q_OBJECT

public:
    using Animator::Animator;

signals:
    void finished(QLayout *layout);
    void finishedAll();

private:
    QSize placeOf(const QLayout &layout) const override { return layout.maximumSize().isValid() ? layout.maximumSize() : QSize(); }
    void tellFinished(QLayout *layout) override { emit finished(layout); }
    void tellFinishedAll() override { emit finishedAll(); }
};
