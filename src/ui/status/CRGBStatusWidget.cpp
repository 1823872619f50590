#include "ui/status/CRGBStatusWidget.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "color/Vuzuduza.h"
#include "color/profiles/ICCManager.h"
#include "core/image/BImage.h"
#include "core/settings/Globals.h"
#include "core/settings/PreferenceNotices.h"
#include "tasks/scheduler/Priorities.h"
#include "ui/desk/Desk.h"
#include "ui/widgets/colour/CColorWell.h"

#include <QActionGroup>
#include <QHBoxLayout>
#include <QLabel>
#include <QMenu>

using namespace std::chrono_literals;

static quint16 sampleAt(const BImage &image, int x, int y, int channel)
{
    return reinterpret_cast<const quint16 *>(image.scanlines[y] + channel * image.planeBytes)[x * image.nextPixel];
}

CRGBStatusWidget::CRGBStatusWidget(QWidget *parent)
    : QWidget(parent)
    , m_position(new QLabel(this))
    , m_well(new CColorWell(this))
    , m_menu(new QMenu(this))
{
    setBasePriority(Priority::HotPhoto);
    auto *const row = new QHBoxLayout(this);
    row->setContentsMargins(0, 0, 0, 0);
    row->setSpacing(4);
    row->addWidget(m_position);
    row->addSpacing(10);
    m_well->setDisplayOnly(true);
    m_well->setFixedSize(16, 16);
    m_well->setFocusPolicy(Qt::NoFocus);
    m_well->setToolTip(tr("Color under the pointer. Click to choose how it is shown."));
    row->addWidget(m_well);
    row->addSpacing(4);
    const char *const names[] = {"R", "G", "B", "L"};
    const char *const colours[] = {"#BC8B8D", "#8DB98D", "#9A9DB8", "#CCCCCC"};
    for (size_t i = 0; i < m_values.size(); ++i) {
        row->addWidget(new QLabel(QLatin1String(names[i]), this));
        m_values[i] = new QLabel(this);
        m_values[i]->setFixedWidth(40);
        m_values[i]->setAlignment(Qt::AlignCenter);
        m_values[i]->setStyleSheet(QStringLiteral("color: %1;").arg(QLatin1String(colours[i])));
        row->addWidget(m_values[i]);
    }
    makeMenu();

    m_nextReading.setSingleShot(true);
    m_nextReading.setInterval(16ms);
    connect(&m_nextReading, &QTimer::timeout, this, &CRGBStatusWidget::updateUi);
    connect(m_well, &CColorWell::clicked, this, [this] { showMenu(false); });
    m_well->setContextMenuPolicy(Qt::CustomContextMenu);
    connect(m_well, &QWidget::customContextMenuRequested, this, [this] { showMenu(true); });
    connect(Commander::the(), &Commander::versionHover, this, &CRGBStatusWidget::mouseHover);
    connect(Commander::the(), &Commander::hoverLeave, this, [this] { setPoint({-1, -1}); });
    connect(Commander::the(), &Commander::hotnessChanged, this, [this] { setPoint({-1, -1}); });
    connect(&Desk::instance().photo, &EditedPhoto::changed, &m_nextReading, qOverload<>(&QTimer::start));
    connect(PreferenceNotices::instance(), &PreferenceNotices::changed, this, [this] { m_toMonitor.reset(); });
    clear();
}

CRGBStatusWidget::~CRGBStatusWidget() = default;

// --- Menu

void CRGBStatusWidget::makeMenu()
{
    struct Entry
    {
        QString text;
        int value;
    };
    const auto addChoice = [this](const QString &title, const char *key, int &setting, const QList<Entry> &entries) {
        QList<QAction *> actions{m_menu->addSeparator(), m_menu->addAction(title)};
        actions.last()->setEnabled(false);
        const QString path = QStringLiteral("rgbStatus/") + QLatin1String(key);
        setting = globals->settings.value(path, setting).toInt();
        if (std::none_of(entries.begin(), entries.end(), [&](const Entry &entry) { return entry.value == setting; }))
            setting = entries.last().value;
        auto *const group = new QActionGroup(m_menu);
        for (const Entry &entry : entries) {
            QAction *const action = group->addAction(m_menu->addAction(entry.text));
            action->setCheckable(true);
            action->setChecked(entry.value == setting);
            connect(action, &QAction::triggered, this, [this, path, &setting, value = entry.value] {
                setting = value;
                globals->settings.setValue(path, value);
                updateUi();
            });
            actions += action;
        }
        return actions;
    };
    addChoice(tr("Display Format"), "displayFormat", m_displayFormat, {{tr("8-bit"), Bits8}, {tr("16-bit"), Bits16}, {tr("Percent"), Percent}});
    addChoice(tr("Sample Size"), "sampleSize", m_sampleSize, {{tr("1 x 1"), Sample1}, {tr("3 x 3"), Sample3}, {tr("5 x 5"), Sample5}});
    addChoice(tr("Gamma"), "gamma", m_gamma, {{tr("Linear (1.0)"), Linear}, {tr("sRGB (~2.2)"), SRgb}});
    m_sourceActions = addChoice(tr("Source"), "sourceStep", m_sourceStep, {{tr("Camera Space"), CameraSpace}, {tr("Working Space"), WorkingSpace}});
}

/// `withSource`: also shows the choice of the source. That is otherwise hidden, unless the user has changed it.
void CRGBStatusWidget::showMenu(bool withSource)
{
    for (QAction *const action : m_sourceActions)
        action->setVisible(withSource || m_sourceStep != WorkingSpace);
    m_menu->popup(m_well->mapToGlobal(QPoint(m_well->width(), 0)));
}

// --- Position

void CRGBStatusWidget::mouseHover(const DbID &id, const QPointF &position)
{
    const AssetPtr<VersionAsset> version = Desk::instance().photo.version();
    if (version && version->dbId() == id)
        setPoint({int(std::floor(position.x() + 0.5)), int(std::floor(position.y() + 0.5))});
}

void CRGBStatusWidget::setPoint(const QPoint &point)
{
    m_point = point;
    if (!m_nextReading.isActive())
        m_nextReading.start();
}

void CRGBStatusWidget::clear()
{
    dropTile();
    m_position->setText(tr("X ----  Y ----"));
    for (QLabel *const value : m_values)
        value->setText(QStringLiteral("---"));
    m_well->setColor(Qt::black);
}

void CRGBStatusWidget::dropTile()
{
    removeAsset(m_tile);
    m_tile = nullptr;
    m_stack = nullptr;
}

AssetPtr<StackTile> CRGBStatusWidget::tileAtPoint(const AssetPtr<TileStack> &stack, int step)
{
    AssetPtr<StackTile> tile(m_tile);
    if (tile && m_stack == stack && tile->step == step && QRect(QPoint(tile->x, tile->y), tile->activeSize()).contains(m_point))
        return tile;
    dropTile();
    tile = stack->tileAtXY(m_point.x(), m_point.y(), step);
    if (tile) {
        m_tile = tile;
        m_stack = stack;
        addAsset(tile, 0);
    }
    return tile;
}

void CRGBStatusWidget::assetComplete(const BaseAssetPtr &asset, int error)
{
    if (asset == m_tile && error == 0)
        updateUi();
}

// --- Colour

void CRGBStatusWidget::updateUi()
{
    const AssetPtr<VersionAsset> version = Desk::instance().photo.version();
    const AssetPtr<TileStack> stack = version && m_point.x() >= 0 && m_point.y() >= 0 ? version->tileStack(0) : nullptr;
    if (!stack) {
        clear();
        return;
    }
    if (!QRect(QPoint(), stack->size()).contains(m_point))
        return; // on the right or lower edge, where the last values stay
    m_position->setText(QString::asprintf("X %04d  Y %04d", m_point.x(), m_point.y()));
    // Reads the step before WorkingToMonitor, which converts to the monitor's colours and marks clipped pixels
    const bool isOfCamera = m_sourceStep == CameraSpace && stack->pipeSettings.fileType == PipeSettings::CameraRaw;
    const int step = stack->pipeline().stepOf(isOfCamera ? QStringLiteral("CameraRgbToWorkingspace_Raw") : QStringLiteral("WorkingToMonitor")) - 1;
    const AssetPtr<StackTile> tile = tileAtPoint(stack, step);
    if (!tile)
        return;
    if (!tile->valid()) {
        startAsset(tile); // the last colour stays until the tile is complete
        return;
    }
    const std::shared_ptr<BImage> image = tile->image();
    if (!image || image->bytesPerChannel != 2 || image->channels < 3)
        return;

    const QRect area = QRect(m_point - QPoint(tile->x, tile->y), QSize(1, 1)).adjusted(-m_sampleSize, -m_sampleSize, m_sampleSize, m_sampleSize)
                       & QRect(QPoint(), tile->activeSize());
    const qint64 white = qMax<qint64>(1, stack->stepWhitePoint(step));
    std::array<int, 3> samples;
    for (size_t channel = 0; channel < samples.size(); ++channel) {
        qint64 sum = 0;
        for (int y = area.top(); y <= area.bottom(); ++y) {
            for (int x = area.left(); x <= area.right(); ++x)
                sum += sampleAt(*image, x, y, int(channel));
        }
        const qint64 mean = sum / (qint64(area.width()) * area.height());
        samples[channel] = int(qMin<qint64>(0xFFFF, (mean * 0xFFFF + white / 2) / white));
    }

    const Reading now = reading(samples, eGamma(m_gamma));
    for (size_t i = 0; i < 3; ++i)
        m_values[i]->setText(text(now.rgb[i], eDisplayFormat(m_displayFormat)));
    m_values[3]->setText(text(now.luminance, eDisplayFormat(m_displayFormat)));
    m_well->setColor(isOfCamera ? QColor(now.rgb[0] >> 8, now.rgb[1] >> 8, now.rgb[2] >> 8) : swatchColour(samples));
    emit rgbHover(now.rgb[0], now.rgb[1], now.rgb[2], now.luminance);
}

CRGBStatusWidget::Reading CRGBStatusWidget::reading(const std::array<int, 3> &samples, eGamma gamma)
{
    Reading now{samples, 0};
    if (gamma == SRgb) {
        for (int &value : now.rgb)
            value = Vuzuduza::sRgbLut().lut[size_t(value)];
    }
    now.luminance = qRound(0.299 * now.rgb[0] + 0.587 * now.rgb[1] + 0.114 * now.rgb[2]);
    return now;
}

QString CRGBStatusWidget::text(int value, eDisplayFormat format)
{
    switch (format) {
    case Bits8: return QString::number(value >> 8);
    case Bits16: return QString::number(value);
    case Percent: break;
    }
    return QString::number(value * 100. / 0xFFFF, 'f', 1) + QLatin1Char('%');
}

/// Converts the colour to the monitor's profile.
QColor CRGBStatusWidget::swatchColour(const std::array<int, 3> &samples)
{
    const ICCManager &profiles = *ICCManager::instance();
    if (!m_toMonitor) {
        BString monitor;
        const QSharedPointer<ICCProfile> way[] = {profiles.getProfile(ICCManager::workingSpace(-1)), profiles.getMonitorProfile(monitor)};
        if (way[0] && way[1])
            m_toMonitor = profiles.getTransform(2, way, true, ICCTransform::PlanarWords);
    }
    BImage pixel(1, 1, 1, 3, 2, true, 0);
    pixel.clear(quint16(samples[0]), quint16(samples[1]), quint16(samples[2]));
    if (!m_toMonitor || !m_toMonitor->Apply(&pixel)) {
        const Reading shown = reading(samples, SRgb);
        return QColor(shown.rgb[0] >> 8, shown.rgb[1] >> 8, shown.rgb[2] >> 8);
    }
    return QColor(sampleAt(pixel, 0, 0, 0) >> 8, sampleAt(pixel, 0, 0, 1) >> 8, sampleAt(pixel, 0, 0, 2) >> 8);
}
