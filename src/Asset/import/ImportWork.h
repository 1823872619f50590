#pragma once

#include "core/values/BError.h"
#include "tasks/assets/Asset.h"

#include <functional>
#include <optional>

/// A part of an import's work, which runs once, on any core.
class ImportWork : public Asset
{
public:
    explicit ImportWork(std::function<void()> work) : Asset({}, s_allocator), m_work(std::move(work)) {}

    TMResource *resource() const override;
    bool valid() override { return m_done; }
    TMReturnStatus run() override;
    /// Releases what the work has held, even if the program ends before it was done.
    void dequeued() override;
    QString caption() override { return QStringLiteral("ImportWork"); }

    /// The exception that the work has thrown. Call it when the asset is valid.
    const std::optional<BError> &failure() const { return m_failure; }

private:
    std::optional<BError> m_failure;
    std::function<void()> m_work;
    std::atomic<bool> m_done{false};
};
