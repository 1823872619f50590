#include "images/output/OutputWriterAsset.h"

#include "core/files/SafeFile.h"
#include "images/output/OutputAsset.h"
#include "tasks/assets/EndRun.h"

OutputWriterAsset::OutputWriterAsset(const AssetPtr<OutputAsset> &output) : IoAsset(output, s_allocator) {}

TMReturnStatus OutputWriterAsset::run()
{
    const AssetPtr<OutputAsset> output(parentAsset());
    output->chooseFileName();
    SafeFile file(output->fileName);
    m_valid = file.open() && output->writeOutput(file) && file.commit();
    output->m_hasWriteFailed = !m_valid;
    if (!m_valid)
        qWarning().noquote() << QStringLiteral("Unabled to write to file \"%1\": %2").arg(output->fileName, file.problem());
    return endRun(this, m_valid ? 0 : file.diskWasFull() ? OutputAsset::diskFull : 1);
}
