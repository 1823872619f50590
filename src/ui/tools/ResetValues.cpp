#include "ui/tools/ResetValues.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/settings/ToolPhoto.h"
#include "ui/desk/Desk.h"

ResetValues::ResetValues(QObject *parent)
    : QObject(parent)
{
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, &ResetValues::follow);
    follow();
}

void ResetValues::follow()
{
    const AssetPtr<VersionAsset> photo = Desk::instance().photo.version();
    if (m_photo == BaseAssetPtr(photo))
        return;
    m_photo = photo;
    m_options.reset();
    m_chores.forget();
    if (!photo)
        return;
    const auto found = std::make_shared<OptionList>();
    m_chores.run([found, id = photo->dbId()] {
        ToolPhoto photo(id);
        *found = ToolEdits::afterReset(photo);
    }, [=, this] {
        m_options = *found;
        emit changed();
    }, true);
}
