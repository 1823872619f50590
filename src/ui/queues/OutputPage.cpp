#include "ui/queues/OutputPage.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/naming/Rename.h"
#include "Asset/naming/RenameFormats.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/manager/DbManager.h"
#include "core/settings/Globals.h"
#include "frame/WheelScrolls.h"
#include "metadata/ExifList.h"
#include "metadata/fields/CIptcDataSetController.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/ImportDialog.h"
#include "ui/dialogs/output/ExternalAppDialog.h"
#include "ui/dialogs/output/OutputSharpeningDialog.h"
#include "ui/queues/PresetChoice.h"

#include <QCheckBox>
#include <QComboBox>
#include <QFileInfo>
#include <QFormLayout>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>
#include <QSpinBox>

OutputPage::OutputPage(std::unique_ptr<OutputFormat> values, bool isOnlyOne) : m_values(std::move(values)), m_form(new QFormLayout(this)), m_presets(new QPushButton)
{
    if (isOnlyOne)
        m_values->enabled = true;
    else
        m_form->addRow(flag(tr("Make this output"), m_values->enabled));
    addNames(*m_values);
    if (auto *const picture = dynamic_cast<FileOutputFormat *>(m_values.get()))
        addPicture(*picture);
    if (auto *const gallery = dynamic_cast<GalleryOutputFormat *>(m_values.get()))
        addGallery(*gallery);
    if (auto *const copy = dynamic_cast<CopyOutputFormat *>(m_values.get()))
        addCopy(*copy);
    new WheelScrolls(this);
}

OutputPage::~OutputPage() = default;

QCheckBox *OutputPage::flag(const QString &text, bool &value)
{
    auto *const box = new QCheckBox(text);
    box->setChecked(value);
    connect(box, &QCheckBox::toggled, this, [&value](bool on) { value = on; });
    return box;
}

QSpinBox *OutputPage::number(int &value, int least, int most)
{
    auto *const box = new QSpinBox;
    box->setRange(least, most);
    box->setValue(value);
    connect(box, &QSpinBox::valueChanged, this, [&value](int number) { value = number; });
    return box;
}

QComboBox *OutputPage::choice(int &value, const QStringList &texts)
{
    auto *const box = new QComboBox;
    box->addItems(texts);
    box->setCurrentIndex(value);
    connect(box, &QComboBox::currentIndexChanged, this, [&value](int place) { value = place; });
    return box;
}

QLineEdit *OutputPage::text(QString &value, const QString &toolTip)
{
    auto *const line = new QLineEdit(value);
    line->setPlaceholderText(tr("none"));
    line->setToolTip(toolTip);
    connect(line, &QLineEdit::textChanged, this, [&value](const QString &text) { value = text; });
    return line;
}

static QWidget *inRow(const QList<QWidget *> &widgets)
{
    auto *const row = new QWidget;
    auto *const layout = new QHBoxLayout(row);
    layout->setContentsMargins({});
    for (QWidget *const widget : widgets)
        layout->addWidget(widget);
    layout->addStretch(1);
    return row;
}

// --- All outputs

void OutputPage::addNames(OutputFormat &output)
{
    auto *const name = new QComboBox;
    name->setEditable(true);
    name->setCompleter(nullptr); // see JobNamePrompt
    name->setInsertPolicy(QComboBox::NoInsert);
    const RenameFormats named;
    for (const auto &[title, format] : named.formats().asKeyValueRange())
        name->addItem(title, format);
    name->setCurrentIndex(-1);
    name->setEditText(output.rename);
    name->setToolTip(RenameFormats::words());
    name->lineEdit()->setPlaceholderText(tr("the photo's name"));
    connect(name, &QComboBox::activated, this, [name](int place) { name->setEditText(name->itemData(place).toString()); });
    connect(name, &QComboBox::editTextChanged, this, [this, &output](const QString &text) {
        output.rename = text;
        showExample();
    });
    m_example = new QLabel;
    m_example->setTextFormat(Qt::PlainText);
    m_form->addRow(tr("File name"), name);
    m_form->addRow(QString(), m_example);
    m_form->addRow(tr("Subfolder"), text(output.subdir, RenameFormats::words()));
    m_form->addRow(flag(tr("Ask for the job name every time"), output.askForJob));
    m_form->addRow(flag(tr("Replace existing files"), output.allowOverwrite));
    const auto follow = [this, &output] { showPresets(m_presets, output.presets, tr("Presets...")); };
    follow();
    connect(m_presets, &QPushButton::clicked, this, [this, &output, follow] {
        choosePresets(window(), output.presets, [&output, follow](const QStringList &chosen) {
            output.presets = chosen;
            follow();
        });
    });
    m_form->addRow(tr("Presets"), m_presets);
    showExample();
}

void OutputPage::setBatch(const QString &name, const QString &job)
{
    m_batch = name;
    m_job = job;
    showExample();
}

/// Shows the name that the photo being edited would get. Computed on a worker thread, because another thread may have
/// locked the renamer to store its counters.
void OutputPage::showExample()
{
    const AssetPtr<VersionAsset> version = Desk::instance().photo.version();
    m_example->setVisible(bool(version));
    if (!version)
        return;
    const auto *const picture = dynamic_cast<const FileOutputFormat *>(m_values.get());
    const QString extension = picture ? picture->extension() : QString(), format = m_values->fileTemplate();
    const auto name = std::make_shared<QString>();
    m_chores.ask([=, batch = m_batch, job = m_job, metadata = Desk::instance().photo.options()] {
        AutoUser user;
        const AssetPtr<ExifAsset> source = version->imageMaster()->exifAsset();
        const std::shared_ptr<const ExifList> exif = source->waitBlock(user) == 0 ? source->exifList() : nullptr;
        const Rename::Session session(*globals->renamer, true);
        session->queueName = batch;
        session->jobName = job;
        *name = session->generateFilename({version->filePathName(), exif ? *exif : ExifList(), metadata, version->name(), extension}, format);
    }, [=, this] { m_example->setText(*name); }, true);
}

// --- Pictures

void OutputPage::addPicture(FileOutputFormat &output)
{
    QSpinBox *const quality = number(output.quality, 1, 100);
    if (output.getType() == OutputFormat::File) {
        QComboBox *const format = choice(output.fileFormat, {tr("JPEG"), tr("TIFF, 8 bits"), tr("TIFF, 16 bits"), tr("PNG, 8 bits"), tr("PNG, 16 bits")});
        const auto follow = [this, quality, &output] {
            quality->setEnabled(output.fileFormat == FileOutputFormat::Jpeg);
            showExample();
        };
        connect(format, &QComboBox::currentIndexChanged, this, follow);
        follow();
        m_form->addRow(tr("Format"), format);
    }
    m_form->addRow(tr("Quality"), quality);
    addSize(output);
    const auto setName = [&output](const QString &name) { output.outputProfileName = name; };
    m_form->addRow(tr("Profile"), profileBox(output.embed.profilePath, output.outputProfileName, setName));
    m_form->addRow(tr("Embed"), inRow({flag(tr("Profile"), output.embed.profile), flag(tr("EXIF"), output.embed.exif), flag(tr("XMP"), output.embed.xmp),
                                       flag(tr("IPTC"), output.embed.iptc), flag(tr("Copyright"), output.embed.copyright)}));
    addPostProcessing(output);
}

void OutputPage::addSize(FileOutputFormat &output)
{
    QComboBox *const mode = choice(output.scaleMode, {tr("Do not Resize"), tr("Resize Width/Height"), tr("Resize Long/Short")});
    constexpr int longest = 30000;
    QSpinBox *const sides[] = {number(output.width1, 0, longest), number(output.height1, 0, longest)};
    for (QSpinBox *const side : sides)
        side->setSpecialValueText(tr("any"));
    QCheckBox *const dontEnlarge = flag(tr("Do not enlarge"), output.dontEnlarge);
    const auto follow = [=, &output] {
        for (QWidget *const control : std::initializer_list<QWidget *>{sides[0], sides[1], dontEnlarge})
            control->setEnabled(output.scaleMode != FileOutputFormat::DoNotResize);
    };
    connect(mode, &QComboBox::currentIndexChanged, this, follow);
    follow();
    m_form->addRow(tr("Size"), inRow({mode, sides[0], new QLabel(QStringLiteral("×")), sides[1], dontEnlarge}));
    m_form->addRow(tr("Rendering"), choice(output.mipQuality, {tr("Normal"), tr("Proof (half size)")}));
    QSpinBox *const dpi = number(output.embed.dpi, 1, 20000);
    dpi->setSuffix(tr(" dpi"));
    m_form->addRow(tr("Resolution"), dpi);
}

void OutputPage::addPostProcessing(FileOutputFormat &output)
{
    auto *const sharpening = new QPushButton;
    const auto showSharpening = [sharpening, &output] {
        sharpening->setText(output.outputSharpOn ? QStringLiteral("%1 / %2 / %3").arg(output.outputSharpenAmt).arg(output.outputSharpRad, 0, 'f', 1).arg(output.outputSharpThresh)
                                                 : tr("Sharpening..."));
    };
    showSharpening();
    connect(sharpening, &QPushButton::clicked, this, [this, &output, showSharpening] {
        OutputSharpeningDialog dialog(window(), {output.outputSharpenAmt, float(output.outputSharpRad), output.outputSharpThresh, output.outputSharpOn});
        if (dialog.exec() != QDialog::Accepted)
            return;
        const OutputSharpeningDialog::Values chosen = dialog.values();
        output.outputSharpOn = chosen.enabled;
        output.outputSharpenAmt = chosen.amount;
        output.outputSharpRad = double(chosen.radius);
        output.outputSharpThresh = chosen.threshold;
        showSharpening();
    });
    auto *const viewer = new QPushButton;
    const auto showViewer = [viewer, &output] {
        viewer->setText(output.externalViewer.isEmpty() ? tr("Open in...") : QFileInfo(output.externalViewer).fileName());
    };
    showViewer();
    connect(viewer, &QPushButton::clicked, this, [this, &output, showViewer] {
        ExternalAppDialog dialog(window(), output.externalViewer, output.externalViewerArgs);
        if (dialog.exec() != QDialog::Accepted)
            return;
        output.externalViewer = dialog.program();
        output.externalViewerArgs = dialog.arguments();
        output.openExternal = !output.externalViewer.isEmpty();
        showViewer();
    });
    m_form->addRow(tr("Afterwards"), inRow({sharpening, viewer}));
}

void OutputPage::addGallery(GalleryOutputFormat &output)
{
    constexpr int least = 16, most = 4000;
    const auto size = [&](int &width, int &height) {
        return inRow({number(width, least, most), new QLabel(QStringLiteral("×")), number(height, least, most)});
    };
    m_form->addRow(tr("Thumbnails"), size(output.thumbWidth, output.thumbHeight));
    m_form->addRow(tr("Previews"), size(output.previewWidth, output.previewHeight));
    m_form->addRow(tr("Style"), choice(output.galleryStyle, {tr("Columns"), tr("Row"), tr("Grid")}));
    m_form->addRow(tr("Title"), text(output.galleryTitle, RenameFormats::words(RenameFormats::ForCaptions)));
    m_form->addRow(tr("Heading"), text(output.galleryHeading, RenameFormats::words(RenameFormats::ForCaptions)));
    QCheckBox *const metadata = flag(tr("Show metadata"), output.galleryOutputMetaData);
    auto *const sets = new QComboBox;
    sets->addItem(tr("Camera and exposure"), QString());
    const CIptcDataSetController known;
    for (const NamedSet &set : known.list())
        sets->addItem(CIptcDataSetController::shownName(set.name), set.name);
    sets->setCurrentIndex(std::max(0, sets->findData(output.galleryMetaDataSet)));
    sets->setEnabled(output.galleryOutputMetaData);
    connect(metadata, &QCheckBox::toggled, sets, &QWidget::setEnabled);
    connect(sets, &QComboBox::currentIndexChanged, this, [&output, sets] { output.galleryMetaDataSet = sets->currentData().toString(); });
    m_form->addRow(metadata);
    m_form->addRow(tr("Metadata set"), sets);
    m_form->addRow(flag(tr("Names under thumbnails"), output.showThumbNames));
}

// --- Copies

void OutputPage::addCopy(CopyOutputFormat &output)
{
    m_form->addRow(flag(tr("Move instead of copying"), output.removeOriginal));
    QCheckBox *const imports = flag(tr("Import into a catalog"), output.importAfterCopy);
    QCheckBox *const asks = flag(tr("Ask every time"), output.promptForLibrary);
    auto *const catalog = new QComboBox;
    for (const DbIndex index : DbManager::instance()->mountedCatalogs())
        if (index != DbManager::s_tmpDb)
            catalog->addItem(DbManager::instance()->spec(index).name, DbManager::instance()->spec(index).guid);
    QUuid chosen(output.importSettings.libraryUuid);
    if (chosen.isNull())
        chosen = DbManager::instance()->guid(ImportDialog::proposed());
    if (!chosen.isNull() && catalog->findData(chosen) < 0)
        catalog->addItem(output.importSettings.libraryLoc, chosen); // the catalog isn't open
    const auto choose = [catalog, &output] { output.importInto(catalog->currentData().toUuid(), catalog->currentText()); };
    connect(catalog, &QComboBox::currentIndexChanged, this, choose);
    catalog->setCurrentIndex(std::max(0, catalog->findData(chosen)));
    choose();
    // Only needed for the import, which also applies the presets
    for (QWidget *const control : std::initializer_list<QWidget *>{asks, catalog, m_presets}) {
        connect(imports, &QCheckBox::toggled, control, &QWidget::setEnabled);
        control->setEnabled(output.importAfterCopy);
    }
    m_form->addRow(inRow({imports, asks}));
    m_form->addRow(tr("Catalog"), catalog);
}
