#include "ui/tools/SettingsReceiver.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "Commands/settings/SharedEditCommand.h"
#include "Commands/settings/ToolEdits.h"
#include "Commands/settings/ToolPhoto.h"
#include "lens/LensDB.h"
#include "options/keys/WhiteType.h"
#include "plugins/PluginHubImpl.h"
#include "settings/edits/Light.h"
#include "settings/store/SettingsAsset.h"
#include "ui/desk/Desk.h"

#include <QApplication>

static bool isInLocalLayer()
{
    const SettingsLayer *const layer = Desk::instance().photo.layer();
    return layer && layer->id != SettingsLayer::mainID;
}

SettingsReceiver::SettingsReceiver(QObject *parent)
    : QObject(parent)
{
    const EditedPhoto &photo = Desk::instance().photo;
    connect(&photo, &EditedPhoto::aboutToChange, this, &SettingsReceiver::finish);
    connect(&photo, &EditedPhoto::changed, this, &SettingsReceiver::findResetValues);
    connect(&photo, &EditedPhoto::changed, this, &SettingsReceiver::changed);
    connect(Commander::the(), &Commander::stepFailed, this, &SettingsReceiver::changed);
    connect(Commander::the(), &Commander::writing, this, [this](const WorkerStep *step) {
        if (!step && !std::exchange(m_pendingValues, {}).isEmpty())
            emit changed(); // the photo has these values now, or a step has failed
    });
    findResetValues();
}

// --- Values of controls

QVariant SettingsReceiver::value(const QString &option) const
{
    const auto pending = m_pendingValues.constFind(option);
    if (pending != m_pendingValues.cend() && pending->isValid())
        return *pending;
    const EditedPhoto &photo = Desk::instance().photo;
    const OptionList &options = pending != m_pendingValues.cend() && m_resetValues ? *m_resetValues : photo.options();
    const bool isKelvin = option == QLatin1String(Options::kelvin.name);
    if (photo.version() && (isKelvin || option == QLatin1String(Options::tint.name))) {
        const Light light = Light::shown(options, photo.isRaw());
        return isKelvin ? light.kelvin : light.tint;
    }
    if (photo.version() && option == QLatin1String(Options::whitetype.name))
        return Light::shownType(options, photo.isRaw());
    const OptionDefinition *const definition = ToolEdits::findOption(option);
    bool found = false;
    const QVariant value = definition ? options.getValue(definition->id, definition->owner, found) : QVariant();
    return found || !definition ? value : definition->defaultValue;
}

bool SettingsReceiver::offers(const QString &option, const QVariant &value) const
{
    return option != QLatin1String(Options::whitetype.name) || Light::isOffered(value.toInt(), Desk::instance().photo.isRaw());
}

double SettingsReceiver::least(const QString &option, double ofControl) const
{
    return option == QLatin1String(Options::kelvin.name) && !Desk::instance().photo.isRaw() ? Light::coldestForFinished() : ofControl;
}

bool SettingsReceiver::isForPhoto(const QString &condition) const
{
    const EditedPhoto &photo = Desk::instance().photo;
    return photo.layer() && photo.hasFile() && (condition != QLatin1String("raw") || photo.isRaw());
}

bool SettingsReceiver::isOn(const QString &option, const QString &condition) const
{
    const SettingsLayer *const layer = Desk::instance().photo.layer();
    if (!isForPhoto(condition) || !layer->enabled() || layer->id == SettingsLayer::healID)
        return false;
    const OptionDefinition *const definition = ToolEdits::findOption(option);
    return layer->id == SettingsLayer::mainID || (condition != QLatin1String("main") && !(definition && definition->flags & OptionNotLayered));
}

void SettingsReceiver::findResetValues()
{
    const AssetPtr<VersionAsset> photo = Desk::instance().photo.version();
    if (m_photo == BaseAssetPtr(photo))
        return;
    m_photo = photo;
    m_pendingValues.clear();
    m_resetValues.reset();
    m_chores.forget();
    if (!photo)
        return;
    const auto found = std::make_shared<OptionList>();
    m_chores.run([found, id = photo->dbId()] {
        ToolPhoto photo(id);
        *found = ToolEdits::afterReset(photo);
    }, [=, this] {
        m_resetValues = *found;
        emit changed();
    }, true);
}

bool SettingsReceiver::wouldReset(const QStringList &options) const
{
    const EditedPhoto &photo = Desk::instance().photo;
    const SettingsLayer *const layer = photo.layer();
    if (!layer || !layer->options || !m_resetValues)
        return false;
    return std::ranges::any_of(options, [&](const QString &name) {
        const OptionDefinition *const option = ToolEdits::findOption(name);
        if (!option)
            return false;
        if (isInLocalLayer())
            return layer->options->contains(option->id, option->owner);
        return ToolEdits::textOf(photo.options(), *option) != ToolEdits::textOf(*m_resetValues, *option);
    });
}

// --- Edits

qsizetype SettingsReceiver::photoCount() const { return otherPhotos().size() + 1; }

QList<DbID> SettingsReceiver::otherPhotos() const
{
    const AssetPtr<VersionAsset> edited = Desk::instance().photo.version();
    QList<DbID> photos = Desk::instance().targets();
    // If the edited photo isn't a target, the user has already selected others, for which this edit isn't meant.
    if (!edited || isInLocalLayer() || !photos.removeOne(edited->dbId()))
        return {};
    return photos;
}

void SettingsReceiver::begin()
{
    finish(); // in case the slider's release was lost
    const AssetPtr<VersionAsset> photo = Desk::instance().photo.version();
    if (!photo)
        return;
    m_isOpen = true;
    m_stepBefore = BUndoCommand::latest();
    m_others = otherPhotos();
    m_colorsBefore = Desk::instance().photo.options().get(Options::selective_color);
    photo->settingsAsset()->closeCurrentHistory();
}

void SettingsReceiver::edit(const QVariantMap &values, const QString &text, bool isHeld)
{
    if (!isHeld || !m_isOpen)
        begin();
    const EditedPhoto &photo = Desk::instance().photo;
    if (!m_isOpen || !photo.layer()) {
        emit changed();
        return;
    }
    m_text = text;
    OptionList edit = ToolEdits::fromValues(values);
    edit.set(Options::hasSettings, true);
    // Other photos keep what the user hasn't changed: a new tint doesn't affect their temperatures.
    m_edit = edit;
    // If only one of these changes, the other one keeps the shown value, which may not be applied yet.
    if (edit.contains(Options::kelvin) || edit.contains(Options::tint))
        for (const Option<int> &part : {Options::kelvin, Options::tint})
            edit.set(part, edit.held(part).value_or(value(part.name).toInt()));
    Light::complete(edit, photo.options(), photo.isRaw());
    // A type of light from the list is for all photos, with its temperature and tint.
    if (m_edit.held(Options::whitetype).value_or(Options::CustomKelvin) != Options::CustomKelvin) {
        m_edit = edit;
        Light::share(m_edit, photo.isRaw());
    }
    const auto change = [&](OptionList &options) {
        options = edit;
        for (const QString &name : values.keys())
            if (const OptionDefinition *const option = ToolEdits::findOption(name))
                PluginHubImpl::instance()->postControlChange(option->name, option->owner, photo.version()->settingsAsset(), &options);
    };
    const bool isDone = Edits::layer(text, change);
    if (!isDone) {
        m_edit.clearAll();
        emit changed();
    }
    if (!isHeld)
        finish();
    if (!isDone || !Commander::the()->isBusy())
        return;
    m_pendingValues.insert(values);
    // Type, temperature and tint change together.
    if (const std::optional<int> type = edit.held(Options::whitetype)) {
        Light::store(edit, photo.options(), photo.isRaw());
        const Light light = Light::shown(edit, photo.isRaw());
        m_pendingValues.insert({{Options::whitetype.name, *type}, {Options::kelvin.name, light.kelvin}, {Options::tint.name, light.tint}});
    }
}

void SettingsReceiver::finish()
{
    if (!std::exchange(m_isOpen, false))
        return;
    auto shared = Settings::withMainLayer();
    shared.mainLayer()->options = std::exchange(m_edit, OptionList());
    if (!shared.mainLayer()->options->count())
        return;
    if (!m_others.isEmpty())
        Commander::the()->push(new SharedEditCommand(m_text, m_others, shared, m_colorsBefore));
    Commander::the()->join(m_stepBefore);
}

void SettingsReceiver::reset(const QStringList &options, const QString &text)
{
    finish();
    const AssetPtr<VersionAsset> edited = Desk::instance().photo.version();
    if (!edited)
        return;
    const QStringList all = ToolEdits::withCompanions(options);
    if (isInLocalLayer()) {
        resetInLayer(all, text);
        return;
    }
    Commander::the()->pushAndCount(new ResetOptionsCommand(text, QList<DbID>{edited->dbId()} + otherPhotos(), all));
    showReset(all);
}

/// Lets controls show the new values before the photo has them.
void SettingsReceiver::showReset(const QStringList &options)
{
    for (const QString &option : Commander::the()->isBusy() ? options : QStringList())
        m_pendingValues[option] = {};
    emit changed();
}

void SettingsReceiver::resetAll()
{
    finish();
    const AssetPtr<VersionAsset> edited = Desk::instance().photo.version();
    if (!edited)
        return;
    QStringList all;
    for (const OptionDefinition &option : OptionList::s_table->definitions())
        if (option.owner == 0)
            all += option.name;
    if (isInLocalLayer()) {
        resetInLayer(all, tr("Reset all adjustments"));
        return;
    }
    Commander::the()->pushAndTell(new ReSetAllSettingsCommand(QList<DbID>{edited->dbId()} + otherPhotos()));
    showReset(all);
}

/// Removes the options from a local layer.
void SettingsReceiver::resetInLayer(const QStringList &options, const QString &text)
{
    const EditedPhoto &photo = Desk::instance().photo;
    if (const Settings change = Edits::resetOfLayer(*photo.layer(), options); !change.layersByID.empty())
        Commander::the()->push(new SettingsChangedCmd({photo.version()->dbId()}, change, text));
}

// --- Buttons

void SettingsReceiver::buttonClickWhite()
{
    if (QWidget *const window = QApplication::activeWindow())
        window->setFocus(Qt::OtherFocusReason); // makes keys without modifiers work in the program
    Desk::instance().cursor.setCursorMode(CursorModes::ClickWhiteMode);
}

void SettingsReceiver::recognizeLens()
{
    finish();
    const AssetPtr<VersionAsset> edited = Desk::instance().photo.version();
    if (!edited || !lensDB)
        return;
    Commander::the()->pushAndCount(new RecognizeLensCommand(tr("Recognize Lens"), QList<DbID>{edited->dbId()} + otherPhotos()));
}
