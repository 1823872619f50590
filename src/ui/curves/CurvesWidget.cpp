#include "ui/curves/CurvesWidget.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Pipe/Pipe.h"
#include "Pipe/measure/CurvesLut.h"
#include "Pipe/measure/HistogramAsset.h"
#include "color/Vuzuduza.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "settings/store/SettingsAsset.h"
#include "ui/desk/Desk.h"
#include "ui/style/Icons.h"

#include <QClipboard>
#include <QComboBox>
#include <QContextMenuEvent>
#include <QGuiApplication>
#include <QHBoxLayout>
#include <QMouseEvent>
#include <QPainter>
#include <QSpinBox>
#include <QToolButton>

namespace {

constexpr int imageSide = 258; ///< size of the images in pixels: 256 levels and a border
constexpr int graphMargin = 10;
constexpr char histogramTypeKey[] = "/LastRun/Tools/Color/Curves/HistogramType";

QColor channelColor(int channel, bool isCurrent)
{
    switch (channel) {
    case 1: return isCurrent ? QColor(255, 0, 0) : QColor(128, 0, 0);
    case 2: return isCurrent ? QColor(0, 255, 0) : QColor(0, 128, 0);
    case 3: return isCurrent ? QColor(Qt::blue).lighter(130) : QColor(Qt::blue);
    default: return Qt::white;
    }
}

}

CurvesWidget::CurvesWidget(QWidget *parent, const char *name, Qt::WindowFlags flags)
    : QWidget(parent, flags)
    , m_curves(OptionList())
    , m_curveImage(imageSide, imageSide, QImage::Format_ARGB32)
    , m_curvesStep(Pipe::instance()->stepOf(QStringLiteral("Curves")) >= 0 ? Pipe::instance()->stepOf(QStringLiteral("Curves")) : Pipe::instance()->lastStep)
{
    setObjectName(QLatin1String(name));
    setMouseTracking(true);
    connect(Commander::the(), &Commander::hotnessChanged, this, &CurvesWidget::hotnessChanged);
    connect(Commander::the(), &Commander::hotnessChangedAWhileAgo, this, &CurvesWidget::hotnessChangedAWhileAgo);
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, &CurvesWidget::settingsChanged);
    setBasePriority(200000);
}

CurvesWidget::~CurvesWidget() = default;

QSize CurvesWidget::sizeHint() const { return m_edit || m_type == linear ? QSize(224, 224) : QSize(92, 92); }
QSize CurvesWidget::minimumSizeHint() const { return m_edit ? QSize(100, 100) : QSize(92, 92); }

void CurvesWidget::showEvent(QShowEvent *event)
{
    if (!std::exchange(m_wasShown, true)) {
        QSizePolicy policy(QSizePolicy::Preferred, m_edit ? QSizePolicy::Preferred : QSizePolicy::Fixed);
        policy.setHeightForWidth(m_edit);
        setSizePolicy(policy);
        if (m_edit) {
            setCursor(Qt::CrossCursor);
            m_type = globals->settings.value(QLatin1String(histogramTypeKey), QStringLiteral("After")).toString() == QLatin1String("Before") ? before : after;
            if (auto *const types = inForm<QComboBox>("histogramType_combo")) {
                const QSignalBlocker blocker(types);
                types->setCurrentIndex(m_type);
            }
            if (auto *const remove = inForm<QToolButton>("delete_button"))
                remove->setIcon(drawnIcon(QStringLiteral("removeButtonMuted")));
            auto *const row = inForm<QHBoxLayout>("horizontalLayout");
            if (row && Preferences::current()->profilerMode) {
                auto *const copy = new QToolButton(row->parentWidget());
                copy->setIcon(drawnIcon(QStringLiteral("copy")));
                copy->setToolTip(tr("Copy the curve as text"));
                connect(copy, &QToolButton::clicked, this, &CurvesWidget::copyCurvesToClipboard);
                row->addWidget(copy);
            }
        }
        hotnessChangedAWhileAgo(Commander::the()->hotness());
        settingsChanged();
    }
    QWidget::showEvent(event);
}

void CurvesWidget::contextMenuEvent(QContextMenuEvent *event) { event->accept(); }

// --- The photo

void CurvesWidget::settingsChanged()
{
    m_curves = ToneCurves(Desk::instance().photo.options());
    if (m_currentPoint >= m_curves.pointCount(m_channel))
        m_currentPoint.reset();
    status(true);
    drawAnew();
}

/// Drops the histogram at once. A new one is computed only when the user stays on a photo.
void CurvesWidget::hotnessChanged(const AssetPtr<VersionAsset> &) { hotnessChangedAWhileAgo(nullptr); }

void CurvesWidget::hotnessChangedAWhileAgo(const AssetPtr<VersionAsset> &version)
{
    if (m_version == BaseAssetPtr(version))
        return;
    for (BaseAssetPtr *const asset : {&m_version, &m_histogram, &m_autoLevels})
        removeAsset(std::exchange(*asset, nullptr));
    m_version = version;
    endDrag();
    m_currentPoint.reset();
    if (version)
        addAsset(version, 0);
    modeChanged(0);
    startHistogram();
}

/// Returns the mip level for the histogram: 4 (1/16 of the photo's width and height), or less for small pictures.
static int mipToCount(const PipeVersion &version)
{
    constexpr int enough = 200; // pixels along the longer side
    int mip = 4;
    const auto length = [&](int mip) { return std::max(version.mipSize(mip).width(), version.mipSize(mip).height()); };
    while (mip > 0 && length(0) > 0 && length(mip) < enough)
        --mip;
    return mip;
}

void CurvesWidget::startHistogram()
{
    const AssetPtr<VersionAsset> version(m_version);
    if (version && !m_histogram && version->cameraReader()) {
        m_histogram = AssetPtr<HistogramAsset>(new HistogramAsset(version, m_type == before ? m_curvesStep - 1 : m_curvesStep, mipToCount(*version)));
        addAsset(m_histogram, 0);
    }
    if (m_histogram)
        startAsset(m_histogram);
    drawAnew();
}

void CurvesWidget::assetChanged(const BaseAssetPtr &asset)
{
    if (asset != m_version)
        return;
    const AssetPtr<VersionAsset> version(m_version);
    if (m_histogram && m_histogram->parentAsset() != BaseAssetPtr(version->tileStack(mipToCount(*version))))
        removeAsset(std::exchange(m_histogram, nullptr)); // another program has changed the photo, which has new tiles now
    if (m_histogram)
        AssetPtr<HistogramAsset>(m_histogram)->invalidate();
    startHistogram();
}

void CurvesWidget::assetComplete(const BaseAssetPtr &asset, int status)
{
    if (asset == m_histogram) {
        drawAnew();
    } else if (asset == m_autoLevels) {
        if (status == 0)
            applyAutoContrast();
        else
            Commander::the()->showMessage(tr("Problem getting version histogram for auto contrast."), 2.0, true);
        removeAsset(std::exchange(m_autoLevels, nullptr));
    }
}

void CurvesWidget::modeChanged(int channel)
{
    if (!m_edit)
        return;
    if (m_channel != channel)
        m_currentPoint.reset();
    m_channel = std::clamp(channel, 0, ToneCurves::channels - 1);
    if (auto *const channels = inForm<QComboBox>("mode_combobox")) {
        const QSignalBlocker blocker(channels);
        channels->setCurrentIndex(m_channel);
    }
    status(true);
    drawAnew();
}

void CurvesWidget::setType(CurvesType type)
{
    if (!m_edit)
        return;
    m_type = type;
    m_grid = {};
    if (type != linear)
        globals->settings.setValue(QLatin1String(histogramTypeKey), type == before ? QStringLiteral("Before") : QStringLiteral("After"));
}

void CurvesWidget::changeHistogramType(int index)
{
    setType(index == before ? before : after);
    if (m_histogram)
        AssetPtr<HistogramAsset>(m_histogram)->setStep(m_type == before ? m_curvesStep - 1 : m_curvesStep);
    startHistogram();
}

// --- Drawing

/// Redraws the images with the next paint event.
void CurvesWidget::drawAnew()
{
    m_imagesDirty = true;
    update();
}

void CurvesWidget::drawBG(QPainter &painter) const
{
    painter.setRenderHint(QPainter::Antialiasing);
    QPen pen(QColor(46, 46, 46));
    pen.setCosmetic(true);
    painter.setPen(pen);
    const int first = m_type == linear ? 22 : 65, step = m_type == linear ? 21 : 64;
    for (int place = first; place < imageSide - 2; place += step) {
        painter.drawLine(1, place, imageSide - 1, place);
        painter.drawLine(place, 1, place, imageSide - 1);
    }
}

void CurvesWidget::drawHistogram(QPainter &painter) const
{
    const AssetPtr<HistogramAsset> histogram(m_histogram);
    const std::shared_ptr<const HistogramAssetData> data = histogram ? histogram->data() : nullptr;
    if (!data)
        return;
    static constexpr std::array<QRgb, 3> colors{qRgb(169, 53, 54), qRgb(82, 139, 13), qRgb(15, 89, 139)};
    std::array<std::array<int, 256>, 3> heights{};
    for (size_t channel = 0; channel < 3; ++channel) {
        if (m_channel && m_channel != int(channel) + 1)
            continue;
        const HistogramAssetData::Bins &bins = data->bins[channel];
        const quint64 sum = std::accumulate(bins.begin(), bins.end(), quint64(0));
        // Limits the scale, so that one dominant colour, as of a white background, doesn't flatten all others
        const quint64 top = std::min<quint64>(*std::ranges::max_element(bins), 4 * sum / 255);
        for (size_t bin = 0; bin < 256; ++bin)
            heights[channel][bin] = int(std::min(255.0, 255.0 * float(bins[bin] / double(top ? top : 1))));
    }
    for (size_t bin = 0; bin < 256; ++bin) {
        for (int row = 1; row <= 255; ++row) {
            int reached = 0;
            QRgb color = 0;
            for (size_t channel = 0; channel < 3; ++channel) {
                if (heights[channel][bin] >= row) {
                    ++reached;
                    color = colors[channel];
                }
            }
            if (!reached)
                break;
            painter.setPen(QColor(reached == 3 ? qRgb(146, 146, 146) : color));
            painter.drawPoint(int(bin) + 1, imageSide - row);
        }
    }
}

void CurvesWidget::showHistogram()
{
    if (m_grid.isNull()) {
        m_grid = QImage(imageSide, imageSide, QImage::Format_ARGB32);
        m_grid.fill(0);
        QPainter painter(&m_grid);
        drawBG(painter);
    }
    m_histImage = m_grid;
    QPainter painter(&m_histImage);
    drawHistogram(painter);
}

void CurvesWidget::drawCurves()
{
    if (!m_edit)
        return;
    m_curveImage.fill(0);
    QPainter painter(&m_curveImage);
    painter.setRenderHint(QPainter::Antialiasing);
    const CGammaLut &sRgb = Vuzuduza::sRgbLut();
    const auto place = [](int xLevel, int yLevel) { return QPoint((xLevel >> 8) + 1, 256 - (yLevel >> 8)); };
    constexpr int columns = 256, columnWidth = ToneCurves::fullLevel / columns;
    ToneTableAsset::Samples linearColumns;
    for (int column = 0; column < columns; ++column)
        linearColumns.push_back(sRgb.inverseLut[size_t(column * columnWidth)]);
    const CurvesLut applied = m_curves.applied();
    for (int channel = ToneCurves::channels - 1; channel >= 0; --channel) {
        const bool isCurrent = channel == m_channel, isDashed = channel != 0 && !isCurrent;
        const QColor color = channelColor(channel, isCurrent);
        const ToneTableAsset::Samples heights = applied.curves[size_t(channel)].applied(linearColumns);
        QPolygon line;
        for (int column = isDashed ? channel : 0; column < columns; column += isDashed ? 4 : 1)
            line += place(column * columnWidth, sRgb.lut[heights[size_t(column)]]);
        for (const int width : isCurrent ? QList<int>{3, 2, 1} : QList<int>{2, 1}) {
            painter.setPen(QPen(width == 3 ? color.darker(150) : color, width));
            if (isDashed)
                painter.drawLines(line);
            else
                painter.drawPolyline(line);
        }
        for (int point = 0; point < m_curves.pointCount(channel); ++point) {
            const auto [across, up] = m_curves.onGraph(channel, point);
            const QPoint center = place(across, up);
            const auto ring = [&](const QColor &ink, int radius) {
                painter.setPen(ink);
                painter.drawEllipse(center, radius, radius);
            };
            ring(Qt::black, 3);
            ring(color, 2);
            if (isCurrent && m_currentPoint == point)
                ring(color, 4);
        }
    }
}

QSize CurvesWidget::graphSize() const { return m_edit ? size() - QSize(2 * graphMargin, 2 * graphMargin) : size(); }

int CurvesWidget::markPosition(Mark mark) const
{
    const QSize graph = graphSize();
    const auto across = [&](const int2Array &level) { return int(level.get(0, m_channel) / float(ToneCurves::fullLevel) * float(graph.width())) + graphMargin; };
    const auto down = [&](const int2Array &level) { return int(float(graph.height()) - level.get(0, m_channel) / float(ToneCurves::fullLevel) * float(graph.height())) + graphMargin; };
    switch (mark) {
    case InputLow: return across(m_curves.inputLow);
    case InputHigh: return across(m_curves.inputHigh);
    case OutputLow: return down(m_curves.outputLow);
    case OutputHigh: return down(m_curves.outputHigh);
    case Gamma: break;
    }
    const double middle = std::pow(0.5, m_curves.gamma.get(0, m_channel));
    return int((middle <= 1 ? middle : 0) * graph.width()) + graphMargin;
}

QPolygon CurvesWidget::markShape(Mark mark) const
{
    const int bottom = graphSize().height() + graphMargin + 2, left = graphMargin - 2, at = markPosition(mark);
    if (mark <= Gamma)
        return QPolygon({{at, bottom}, {at + 7, bottom + 7}, {at - 7, bottom + 7}});
    return QPolygon({{left, at}, {left - 7, at + 7}, {left - 7, at - 7}});
}

void CurvesWidget::drawMarks(QPainter &painter) const
{
    struct Look
    {
        Mark mark;
        QColor fill, outline;
    };
    const QColor grey(160, 160, 164);
    for (const Look &look : {Look{InputLow, Qt::black, Qt::white}, Look{Gamma, grey, grey}, Look{InputHigh, Qt::white, Qt::white},
                             Look{OutputLow, Qt::black, Qt::white}, Look{OutputHigh, Qt::white, Qt::white}}) {
        const QPolygon corners = markShape(look.mark);
        painter.setBrush(look.fill);
        painter.setPen(look.outline);
        painter.drawConvexPolygon(corners);
        painter.setPen(grey);
        painter.drawLine(corners[0], corners[1]);
        painter.setPen(QColor(128, 128, 128));
        const QPoint inwards = look.mark <= Gamma ? QPoint(1, 0) : QPoint(0, 1);
        painter.drawLine(corners[1] - inwards, corners[2] + inwards);
    }
}

void CurvesWidget::paintEvent(QPaintEvent *)
{
    const QSize graph = graphSize();
    if (graph.isEmpty())
        return;
    const bool isNew = std::exchange(m_imagesDirty, false);
    if (isNew) {
        showHistogram();
        drawCurves();
    }
    if (isNew || m_histScaled.size() != graph) {
        m_histScaled = m_histImage.scaled(graph, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        m_curveScaled = m_curveImage.scaled(graph, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    }
    QPainter painter(this);
    const QPoint corner = m_edit ? QPoint(graphMargin, graphMargin) : QPoint();
    painter.fillRect(QRect(corner, graph), QColor(36, 36, 36));
    painter.drawImage(corner, m_histScaled);
    if (!m_edit)
        return;
    painter.drawImage(corner, m_curveScaled);
    drawMarks(painter);
}

void CurvesWidget::status(bool update)
{
    auto *const in = inForm<QSpinBox>("in_edit"), *const out = inForm<QSpinBox>("out_edit");
    auto *const remove = inForm<QWidget>("delete_button");
    if (!update || !m_edit || !in || !out || !remove)
        return;
    for (const char *const name : {"autoContrast_pushButton", "reset_button", "resetAll_button"})
        if (auto *const button = inForm<QWidget>(name))
            button->setEnabled(canEdit());
    const QSignalBlocker blockIn(in), blockOut(out);
    for (QWidget *const field : {static_cast<QWidget *>(in), static_cast<QWidget *>(out)})
        field->setEnabled(canEdit() && m_currentPoint);
    remove->setEnabled(canEdit() && m_currentPoint && m_curves.pointCount(m_channel) > ToneCurves::fewestPoints);
    if (m_currentPoint) {
        in->setValue(m_curves.x.get(*m_currentPoint, m_channel) >> 8);
        out->setValue(m_curves.y.get(*m_currentPoint, m_channel) >> 8);
    }
}

// --- Edits

/// True if the current layer can be adjusted, as for the other tools.
bool CurvesWidget::canEdit() const
{
    const SettingsLayer *const layer = Desk::instance().photo.layer();
    return m_edit && layer && layer->enabled() && layer->id != SettingsLayer::healID && Desk::instance().photo.hasFile();
}

bool CurvesWidget::commit(const QString &text, const ToneCurves &curves, const std::function<void(OptionList &)> &change)
{
    const bool isDone = Edits::layer(text, [&](OptionList &options) {
        change(options);
        options.set(Options::optionchanged, true);
        options.set(Options::hasSettings, true);
    });
    if (isDone)
        m_curves = curves; // the next mouse event may arrive before settingsChanged()
    return isDone;
}

QPair<int, int> CurvesWidget::levelsAt(const QPointF &position) const
{
    const QSize graph = graphSize();
    return {int((int(position.x()) - graphMargin) * double(ToneCurves::fullLevel) / graph.width()),
            int((graph.height() - int(position.y()) + graphMargin) * double(ToneCurves::fullLevel) / graph.height())};
}

/// Returns the nearest mark, because the two marks for black overlap in the corner.
std::optional<CurvesWidget::Mark> CurvesWidget::markAt(const QPointF &position) const
{
    constexpr double reach = 7;
    std::optional<Mark> nearest;
    double least = 0;
    for (const Mark mark : {InputLow, InputHigh, Gamma, OutputLow, OutputHigh}) {
        const QPointF away = position - markShape(mark).boundingRect().center();
        const double distance = std::hypot(away.x(), away.y());
        if (std::max(std::abs(away.x()), std::abs(away.y())) > reach || (nearest && distance >= least))
            continue;
        nearest = mark;
        least = distance;
    }
    return nearest;
}

/// Joins all changes until endDrag() into one step, however long the user pauses.
void CurvesWidget::beginDrag(const Handle &handle)
{
    endDrag();
    m_dragged = handle;
    if (handle) {
        m_stepBeforeDrag = BUndoCommand::latest();
        Edits::beginStep();
    }
}

void CurvesWidget::endDrag()
{
    if (std::exchange(m_dragged, {}))
        Commander::the()->join(m_stepBeforeDrag);
}

void CurvesWidget::mousePressEvent(QMouseEvent *event)
{
    const QSize graph = graphSize();
    if (!canEdit() || graph.isEmpty())
        return;
    event->accept();
    const QPointF position = event->position();
    Handle handle;
    if (QRectF(graphMargin, graphMargin, graph.width(), graph.height()).contains(position) && int(position.x()) > graphMargin && int(position.y()) > graphMargin) {
        const auto [xLevel, yLevel] = levelsAt(position);
        handle.point = m_curves.pointAt(m_channel, {xLevel, yLevel});
        if (!handle.point) {
            ToneCurves changed = m_curves;
            handle.point = changed.insert(m_channel, m_curves.placeOf(m_channel, xLevel, yLevel));
            Edits::beginStep();
            if (handle.point && !commit(tr("Curve Point"), changed, [&](OptionList &options) {
                    changed.writePoints(options, true);
                    options.set(Options::curveson, true);
                }))
                handle.point.reset();
        }
        if (handle.point)
            m_currentPoint = handle.point;
    } else {
        handle.mark = markAt(position);
    }
    beginDrag(handle);
    status(true);
    drawAnew();
}

void CurvesWidget::mouseMoveEvent(QMouseEvent *event)
{
    event->accept();
    if (!m_dragged || !canEdit())
        return;
    const auto [xLevel, yLevel] = levelsAt(event->position());
    if (m_dragged.point) {
        ToneCurves changed = m_curves;
        const std::optional<int> moved = changed.move(m_channel, *m_dragged.point, m_curves.placeOf(m_channel, xLevel, yLevel));
        if (!moved)
            return;
        m_currentPoint = m_dragged.point = moved;
        commit(tr("Curve Point"), changed, [&](OptionList &options) {
            changed.writePoints(options, false);
            options.set(Options::curveson, true);
        });
        return;
    }
    const auto across = quint16(std::clamp(xLevel, 0, ToneCurves::highest)), up = quint16(std::clamp(yLevel, 0, ToneCurves::highest));
    ToneCurves changed = m_curves;
    const auto drag = [&](auto &values, auto value, const auto &option) {
        values.set(0, m_channel, value);
        commit(tr("Curve Point"), changed, [&](OptionList &options) {
            options.set(option, values);
            options.set(Options::curveson, true);
        });
    };
    switch (*m_dragged.mark) {
    case InputLow: return drag(changed.inputLow, across, Options::curves_m_ilo);
    case InputHigh: return drag(changed.inputHigh, across, Options::curves_m_ihi);
    case OutputLow: return drag(changed.outputLow, up, Options::curves_m_olo);
    case OutputHigh: return drag(changed.outputHigh, up, Options::curves_m_ohi);
    case Gamma: return drag(changed.gamma, ToneCurves::gammaAt(across), Options::curves_m_imid);
    }
}

void CurvesWidget::mouseReleaseEvent(QMouseEvent *event)
{
    event->accept();
    endDrag();
    status(true);
}

void CurvesWidget::keyPressEvent(QKeyEvent *event)
{
    if (event->key() != Qt::Key_Delete) {
        QWidget::keyPressEvent(event);
        return;
    }
    endDrag(); // otherwise, moving the pointer would drag the next point
    buttonDeletePoint();
    m_currentPoint.reset(); // so that another Delete doesn't remove the next point
    status(true);           // settingsChanged() only follows if a point was deleted
    drawAnew();
}

void CurvesWidget::pointValueChanged(const char *field, int2Array ToneCurves::*values, const QString &text)
{
    const auto *const number = inForm<QSpinBox>(field);
    if (!canEdit() || !number || !m_currentPoint)
        return;
    ToneCurves changed = m_curves;
    (changed.*values).set(*m_currentPoint, m_channel, quint16(std::min(std::clamp(number->value(), 0, 256) * 256, ToneCurves::highest)));
    Edits::beginStep();
    commit(text, changed, [&](OptionList &options) { changed.writePoints(options, true); });
}

void CurvesWidget::inValChanged() { pointValueChanged("in_edit", &ToneCurves::x, tr("Set curve point IN value")); }
void CurvesWidget::outValChanged() { pointValueChanged("out_edit", &ToneCurves::y, tr("Set curve point OUT value")); }

void CurvesWidget::buttonDeletePoint()
{
    ToneCurves changed = m_curves;
    if (!canEdit() || !m_currentPoint || !changed.remove(m_channel, *m_currentPoint))
        return;
    Edits::beginStep();
    commit(tr("Delete Curve Point"), changed, [&](OptionList &options) { changed.writePoints(options, true); });
}

void CurvesWidget::buttonReset()
{
    if (!canEdit())
        return;
    ToneCurves changed = m_curves;
    changed.reset(m_channel);
    m_currentPoint.reset();
    Edits::beginStep();
    Edits::layer(tr("Reset Curve"), [&](OptionList &options) { changed.write(options); });
}

void CurvesWidget::buttonResetAll()
{
    if (!canEdit())
        return;
    ToneCurves changed = m_curves;
    for (int channel = 0; channel < ToneCurves::channels; ++channel)
        changed.reset(channel);
    m_currentPoint.reset();
    Edits::beginStep();
    commit(tr("Reset Curve"), changed, [&](OptionList &options) { changed.write(options); });
}

/// Applies auto contrast as soon as the histogram has been computed.
void CurvesWidget::autoContrast()
{
    const AssetPtr<VersionAsset> version = Desk::instance().photo.version();
    if (!version || m_autoLevels)
        return;
    if (!version->cameraReader()) {
        Commander::the()->showMessage(tr("Problem getting version histogram for auto contrast."), 2.0, true);
        return;
    }
    const AssetPtr<HistogramAsset> histogram = version->autoLevelHistogram();
    m_autoLevels = histogram;
    addAsset(m_autoLevels, 0);
    if (histogram->data())
        assetComplete(m_autoLevels, 0);
    else
        startAsset(m_autoLevels);
}

void CurvesWidget::applyAutoContrast()
{
    const std::shared_ptr<const HistogramAssetData> data = AssetPtr<HistogramAsset>(m_autoLevels)->data();
    const OptionList &shown = Desk::instance().photo.options();
    if (!data || !canEdit())
        return;
    const auto [low, high] = ToneCurves::levelsOf(*data, shown.get(Options::shadowval), shown.get(Options::highlightval));
    ToneCurves changed = m_curves;
    changed.inputLow.set(0, 0, low);
    changed.inputHigh.set(0, 0, high);
    Edits::beginStep();
    commit(tr("Auto Contrast"), changed, [&](OptionList &options) {
        options.set(Options::curves_m_ilo, changed.inputLow);
        options.set(Options::curves_m_ihi, changed.inputHigh);
        options.set(Options::curveson, true);
    });
}

void CurvesWidget::copyCurvesToClipboard()
{
    if (Desk::instance().photo.layer())
        QGuiApplication::clipboard()->setText(m_curves.text());
}

// --- Pickers

void CurvesWidget::pickAt(int mode)
{
    window()->setFocus(Qt::OtherFocusReason); // so that single-key shortcuts work
    Desk::instance().cursor.setCursorMode(CursorModes::cursorModes(mode), true);
}

void CurvesWidget::buttonClickWhite() { pickAt(CursorModes::WhitePointMode); }
void CurvesWidget::buttonClickGrey() { pickAt(CursorModes::GreyPointMode); }
void CurvesWidget::buttonClickBlack() { pickAt(CursorModes::BlackPointMode); }

void CurvesWidget::curvesDropper()
{
    if (const auto *const picker = qobject_cast<QAction *>(sender()))
        Desk::instance().cursor.setCursorMode(CursorModes::cursorModes(picker->data().toInt()), true);
}
