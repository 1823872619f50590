#include "CLManager/CLManager.h"

#include "CLManager/CLBuffer.h"
#include "CLManager/CLKernelCall.h"
#include "CLManager/CLSettings.h"
#include "tasks/scheduler/Priorities.h"

#include <QCoreApplication>
#include <QDebug>
#include <QDir>
#include <QFile>

CLManager::Devices CLManager::devices()
{
    const bool takesProcessors = qEnvironmentVariableIntValue("GLINTMARK_OPENCL_CPU") == 1;
    Devices found;
    std::vector<cl::Platform> platforms;
    try {
        cl::Platform::get(&platforms);
    } catch (const cl::Error &error) {
        qDebug() << "No OpenCL platform:" << error.err();
    }
    for (const cl::Platform &platform : platforms) {
        try {
            const QString vendor = QString::fromStdString(platform.getInfo<CL_PLATFORM_VENDOR>());
            const QString version = QString::fromStdString(platform.getInfo<CL_PLATFORM_VERSION>());
            qDebug() << "platform" << vendor << "OpenCL Version:" << version;
            if (version.contains(QLatin1String("OpenCL 1.0"))) {
                qDebug() << "\tOpenCL 1.0 is not supported for" << vendor;
                continue;
            }
            std::vector<cl::Device> devices;
            std::map<QString, cl::Device> &named = found[vendor];
            platform.getDevices(takesProcessors ? CL_DEVICE_TYPE_ALL : CL_DEVICE_TYPE_GPU, &devices);
            for (const cl::Device &device : devices)
                named[QString::fromStdString(device.getInfo<CL_DEVICE_NAME>())] = device;
        } catch (const cl::Error &error) { // also thrown if the platform has no device of that type
            qDebug() << "OpenCL Error:" << error.what() << error.err();
        }
    }
    Devices usable = found; // drivers are often installed without a card for them
    std::erase_if(usable, [](const auto &platform) { return platform.second.empty(); });
    return usable.empty() ? found : usable;
}

QMap<QString, QStringList> CLSettings::deviceNames()
{
    QMap<QString, QStringList> names;
    for (const auto &[platform, devices] : CLManager::devices()) {
        QStringList &ofPlatform = names[platform];
        for (const auto &[name, device] : devices)
            ofPlatform += name;
    }
    return names;
}

/// Returns the entry with that name, or else the first one.
template<class Map> static auto chosen(Map &map, const QString &name)
{
    const auto named = map.find(name);
    return named != map.end() ? named : map.begin();
}

QString CLManager::start(const Choice &choice)
{
    Devices platforms = devices();
    if (platforms.empty())
        return QCoreApplication::translate("CLManager", "No OpenCL platforms available");
    auto &devices = chosen(platforms, choice.platform)->second;
    if (devices.empty())
        return QCoreApplication::translate("CLManager", "Could not locate any OpenCL devices");
    const auto &[name, device] = *chosen(devices, choice.device);
    try {
        // Never deleted, as drivers may call back at any time
        auto *const manager = new CLManager(device, choice.utilization);
        qDebug() << "OpenCL device" << name << "enabled";
        instance = s_manager = manager;
        s_inUse = manager;
        return {};
    } catch (const cl::Error &error) {
        qWarning() << "OpenCL Error:" << error.what() << error.err();
        return {};
    }
}

static QByteArray textOf(const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        qWarning("could not open file \"%s\" to build program", qPrintable(path));
    return file.readAll();
}

CLManager::CLManager(const cl::Device &device, int utilization)
    : m_device(device)
    , m_context(device)
    , m_earlyStepsOnly(utilization <= 3)
    , m_minimumUtilization(utilization == 0)
    , m_queueGrabLimit(utilization > 4 ? 10 : 1)
{
    m_requestor.setBasePriority(Priority::UserWaits);
    for (int i = 0; i < 2; ++i)
        m_queues.push_back({cl::CommandQueue(m_context, m_device)});
    const QString folder = QStringLiteral(":/kernels/");
    const QByteArray common = textOf(folder + QLatin1String("Common.cl"));
    for (const QString &file : QDir(folder).entryList({QStringLiteral("*Kernels.cl")}))
        createProgram(folder + file, common);
}

void CLManager::clFatal(int status, const char *message)
{
    qWarning() << "clFatal: status = " << status << "  " << message;
    CLManager *const manager = s_inUse.exchange(nullptr);
    if (!manager)
        return;
    {
        const std::lock_guard lock(manager->m_mutex);
        while (manager->releaseWaiter()) {
        }
    }
    if (tellOfFailure)
        tellOfFailure();
}

// --- Programs and memory

void CLManager::createProgram(const QString &path, const QByteArray &extraSource)
{
    cl::Program program(m_context, (extraSource + textOf(path)).toStdString());
    try {
        program.build({m_device});
        std::vector<cl::Kernel> kernels;
        program.createKernels(&kernels);
        for (const cl::Kernel &kernel : kernels)
            m_programs[kernel.getInfo<CL_KERNEL_FUNCTION_NAME>()] = program;
    } catch (const cl::Error &error) {
        qWarning() << "Build for device of" << path << error.what() << error.err() << program.getBuildInfo<CL_PROGRAM_BUILD_LOG>(m_device).c_str();
    }
}

cl::Kernel CLManager::kernel(const char *name) const
{
    const auto program = m_programs.find(name);
    if (program == m_programs.end())
        return {};
    try {
        return cl::Kernel(program->second, name); // a new one for each call, as it contains the arguments
    } catch (const cl::Error &) {
        return {};
    }
}

cl::Buffer CLManager::table(const CLTable &table)
{
    if (!table.samples)
        return {};
    const std::lock_guard lock(m_memoryLock);
    Table &known = m_tables[table.samples.get()];
    if (known.samples.expired()) {
        known = {table.samples, cl::Buffer(m_context, CL_MEM_READ_ONLY | CL_MEM_COPY_HOST_PTR, size_t(table.count) * 2,
                                           const_cast<quint16 *>(table.samples.get()))};
    }
    const cl::Buffer copy = known.copy;
    std::erase_if(m_tables, [](const auto &entry) { return entry.second.samples.expired(); });
    return copy;
}

CLBuffer *CLManager::getBuffer(CLBufferLocation location, unsigned int size)
{
    size = (size + 4095) / 4096 * 4096;
    {
        const std::lock_guard lock(m_memoryLock);
        if (auto &free = m_freeBuffers[{location, size}]; !free.empty()) {
            CLBuffer *const buffer = free.back();
            free.pop_back();
            return buffer;
        }
    }
    try {
        const bool isHost = location == CLBufferLocation::Host;
        auto buffer = std::make_unique<CLBuffer>(cl::Buffer(m_context, isHost ? CL_MEM_ALLOC_HOST_PTR : CL_MEM_READ_WRITE, size), location, size);
        if (isHost) {
            buffer->hostPointer = static_cast<char *>(
                m_queues.front().queue.enqueueMapBuffer(buffer->memory, CL_TRUE, CL_MAP_READ | CL_MAP_WRITE, 0, size));
        }
        return buffer.release();
    } catch (const cl::Error &error) {
        qWarning() << "Could not allocate a buffer:" << error.err();
        return nullptr;
    }
}

void CLManager::freeBuffer(CLBuffer *buffer)
{
    if (!buffer)
        return;
    const std::lock_guard lock(m_memoryLock);
    m_freeBuffers[{buffer->location, buffer->size}].push_back(buffer);
}

CLBufferLocation CLManager::location(const CLBuffer *buffer) const { return buffer->location; }
char *CLManager::hostPointer(const CLBuffer *buffer) const { return buffer->hostPointer; }
