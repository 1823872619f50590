#pragma once

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "core/image/BImage.h"
#include "settings/model/Settings.h"
#include "tasks/io/IoDataAsset.h"

/// A version without a catalog. Tests provide its settings and its master's data.
class TestVersion : public PipeVersion
{
public:
    explicit TestVersion(std::shared_ptr<const ProcessingSettings> settings, const BString &camera = "Other")
        : PipeVersion({}, Asset::s_allocator), m_settings(std::move(settings)), m_camera(camera)
    {
    }

    bool valid() override { return true; }
    TMReturnStatus run() override
    {
        waitList()->lock();
        return {TMReturnStatus::Done, waitList()};
    }

    std::shared_ptr<const ProcessingSettings> processingSettings() override
    {
        const std::lock_guard lock(m_mutex);
        return m_settings;
    }
    void set(std::shared_ptr<const ProcessingSettings> settings)
    {
        const std::lock_guard lock(m_mutex);
        m_settings = std::move(settings);
    }
    /// Also notifies the tile stacks.
    void change(std::shared_ptr<const ProcessingSettings> settings, int fromStep)
    {
        set(std::move(settings));
        for (const AssetPtr<TileStack> &stack : stacks())
            stack->versionSettingsChanged(fromStep);
    }

    AssetPtr<TileStack> tileStack(int mip, bool = true) override
    {
        const std::lock_guard lock(*dataLock());
        const auto found = m_stacks.find(mip);
        return found == m_stacks.end() ? AssetPtr<TileStack>() : AssetPtr<TileStack>(found->second.get());
    }
    void setTileStack(int mip, TileStack *stack)
    {
        const std::lock_guard lock(*dataLock());
        // A child must not be counted twice.
        std::erase_if(m_stacks, [=](const auto &entry) { return entry.second == stack; });
        m_stacks.try_emplace(mip, this).first->second = stack;
    }
    std::vector<AssetPtr<TileStack>> stacks()
    {
        const std::lock_guard lock(*dataLock());
        std::vector<AssetPtr<TileStack>> all;
        for (const auto &[mip, stack] : m_stacks)
            all.emplace_back(stack.get());
        return all;
    }
    void effectiveZeroRefs() override
    {
        const std::lock_guard lock(*dataLock());
        std::erase_if(m_stacks, [](const auto &entry) { return entry.second->effectiveRefs() <= 1; });
    }
    void singleRefChild(Asset *) override
    {
        if (effectiveRefs() == 0)
            effectiveZeroRefs();
    }

    BString camera() const override { return m_camera; }
    std::shared_ptr<const CameraReader> cameraReader() const override { return reader; }
    BString filePathName() const override { return path; }
    QSize mipSize(int mip) const override { return {(size.width() + (1 << mip) / 2) >> mip, (size.height() + (1 << mip) / 2) >> mip}; }
    void correctSize(QSize found) override { corrected = found; }
    void fileExistsHint(bool exists) override { fileExists = exists; }
    AssetPtr<IoDataAsset> rawDataAsset() override { return bytes; }
    BaseAssetPtr unCompressedRawDataAsset() override { return samplesAsset; }
    TBufferedPointer<unsigned short> rawSamples(const BaseAssetPtr &) const override { return samples; }

    // Data of the master. Set it before there is a stack.
    std::shared_ptr<const CameraReader> reader;
    BString path;
    QSize size;
    QSize corrected;
    std::optional<bool> fileExists;
    AssetPtr<IoDataAsset> bytes;
    BaseAssetPtr samplesAsset;
    TBufferedPointer<unsigned short> samples;

private:
    std::mutex m_mutex;
    std::shared_ptr<const ProcessingSettings> m_settings;
    const BString m_camera;
    std::map<int, ChildAssetPtr<TileStack>> m_stacks;
};
