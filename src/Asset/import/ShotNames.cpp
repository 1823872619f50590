#include "Asset/import/ShotNames.h"

#include "Asset/import/PhotoOfFile.h"
#include "core/files/ImageFormats.h"
#include "core/files/MoveFile.h"

#include <QFileInfo>

QString ShotNames::withoutEnding(const QString &photo)
{
    const QFileInfo file(photo);
    return (file.path() + u'/' + file.completeBaseName()).toCaseFolded();
}

/// Returns a key for a photo's shot and its new folder.
static QString placeOf(const QString &photo, const QString &newPhoto) { return QFileInfo(newPhoto).path() + ShotNames::withoutEnding(photo); }

std::shared_ptr<ShotNames> ShotNames::ofImports()
{
    static std::mutex lock;
    static std::weak_ptr<ShotNames> known;
    const std::lock_guard guard(lock);
    std::shared_ptr<ShotNames> shots = known.lock();
    if (!shots)
        known = shots = std::make_shared<ShotNames>();
    shots->lookAgain({}); // photos may have been added since an earlier import began
    return shots;
}

bool ShotNames::isOneShot(const QString &photo, const QString &other, bool areCalledAlike) const
{
    const ShotMatch match = compareShots(photo, other, m_catalogs);
    return match == ShotMatch::Same || (match == ShotMatch::Unknown && areCalledAlike);
}

bool ShotNames::isFree(const QString &photo, const QString &newPhoto, const QSet<QString> &leaving)
{
    const QFileInfo source(photo), target(newPhoto);
    const QString shot = withoutEnding(photo), name = withoutEnding(newPhoto), start = source.path() + u'/' + source.completeBaseName();
    const auto areSame = [](const QString &one, const QString &two) { return haveSameContent(one, two, 1 << 20); };
    if (shot == name)
        return true;
    // A raw file that came with its own JPEG doesn't join another photo, nor does a JPEG with its raw file. The other
    // file would be at `own`, or has been moved to the new folder already
    const auto comesAlone = [&](const QString &own) { return !m_named.contains(placeOf(photo, newPhoto)) && !QFileInfo::exists(own); };
    // Cameras with two cards may write raw files to one, and JPEGs to the other
    if (const auto given = m_given.constFind(name); given != m_given.cend()) {
        const auto &[first, there] = *given;
        return withoutEnding(first) == shot
            || (QFileInfo(first).completeBaseName() == source.completeBaseName() && comesAlone(start + u'.' + QFileInfo(first).suffix())
                && isOneShot(photo, QFileInfo::exists(first) ? first : there, true));
    }
    const QStringList files = m_beside.namesakes(target);
    if (files.contains(newPhoto) && areSame(photo, newPhoto))
        return true; // it is there already, perhaps beside a JPEG that was edited since
    const auto isPhoto = [&name](const QString &file) { return isImageFileName(file) && withoutEnding(file) == name; };
    return std::ranges::all_of(files, [&](const QString &file) {
        // The file may be an earlier copy of this one
        const QString own = start + QFileInfo(file).fileName().mid(target.completeBaseName().size());
        if (isPhoto(file))
            return file == newPhoto || leaving.contains(file) || areSame(own, file)
                || (comesAlone(own) && isOneShot(photo, file, source.completeBaseName() == target.completeBaseName()));
        if (!Companions::isCompanion(file))
            return true;
        const QString owner = file.chopped(QFileInfo(file).suffix().size() + 1);
        const bool hasOwner = isImageFileName(owner) ? files.contains(owner, Qt::CaseInsensitive) : std::ranges::any_of(files, isPhoto);
        return hasOwner || areSame(own, file);
    }) || (files.contains(newPhoto) && haveSamePixels(photo, newPhoto)); // other programs may have changed metadata of both copies
}

bool ShotNames::claim(const QString &photo, const QString &newPhoto)
{
    const std::lock_guard lock(m_lock);
    const bool isFree = this->isFree(photo, newPhoto);
    if (isFree)
        reserve(photo, newPhoto);
    return isFree;
}

void ShotNames::reserve(const QString &photo, const QString &newPhoto)
{
    const std::lock_guard lock(m_lock);
    if (const QString name = withoutEnding(newPhoto); !m_given.contains(name)) {
        m_given.insert(name, {photo, newPhoto});
        m_named += placeOf(photo, newPhoto);
    }
}

bool ShotNames::isReserved(const QString &newPhoto) const
{
    const std::lock_guard lock(m_lock);
    return m_given.contains(withoutEnding(newPhoto));
}

void ShotNames::release(const QString &newPhoto)
{
    const std::lock_guard lock(m_lock);
    // Otherwise, the shot has the name through another photo
    if (const auto given = m_given.constFind(withoutEnding(newPhoto)); given != m_given.cend() && given->second == newPhoto) {
        m_named -= placeOf(given->first, newPhoto);
        m_given.erase(given);
    }
}

void ShotNames::lookAgain(const QSet<QString> &newPhotos)
{
    const std::lock_guard lock(m_lock);
    for (const QString &photo : newPhotos)
        release(photo);
    m_beside = {};
}

QStringList ShotNames::filesOfOthers(const QString &photo, const QSet<QString> &leaving)
{
    const QStringList files = m_beside.namesakes(QFileInfo(photo));
    QStringList own{photo}, others;
    for (const QString &file : files)
        if (file != photo && isImageFileName(file))
            (leaving.contains(file) || compareShots(photo, file, m_catalogs) != ShotMatch::Another ? own : others) += file;
    if (others.isEmpty())
        return {};
    // IMG_1.xmp or IMG_1.wav belongs to the raw file if there is one, as JPEGs contain their metadata
    const bool keepRest = std::ranges::any_of(others, isRawFileName) || std::ranges::none_of(own, isRawFileName);
    // The photo itself, or IMG_1.CR2.xmp beside IMG_1.CR2
    const auto isOfAny = [](const QString &file, const QStringList &photos) {
        return std::ranges::any_of(photos, [&file](const QString &photo) { return file == photo || file.startsWith(photo + u'.'); });
    };
    QStringList found;
    for (const QString &file : files)
        if (!isOfAny(file, own) && (keepRest || isOfAny(file, others)))
            found += file;
    return found;
}

QString ShotNames::shotKey(const QString &photo)
{
    const std::lock_guard lock(m_lock);
    for (QString shot = withoutEnding(photo);; shot += u'/') {
        if (!m_others.contains(shot))
            m_others.insert(shot, filesOfOthers(photo, {}));
        if (!m_others[shot].contains(photo))
            return shot;
    }
}
