#include "ui/thumbnails/view/Marks.h"

#include "Commands/Commander.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "settings/model/Settings.h"

#include <QCoreApplication>

static void changePhoto(const DbID &version, const Option<int> &option, int value, const QString &text)
{
    auto change = Settings::withMainLayer();
    change.mainLayer()->options->set(option, value);
    Commander::the()->push(new BulkSettingsChangedCmd({version}, &change, text));
}

void Marks::setRating(const DbID &version, int stars)
{
    changePhoto(version, Options::rating, stars, QStringLiteral("%1 Star(s)").arg(stars));
}

void Marks::setTag(const DbID &version, int tag)
{
    static const char *const names[] = {QT_TRANSLATE_NOOP("ThumbView", "Untag"), QT_TRANSLATE_NOOP("ThumbView", "Tag"), QT_TRANSLATE_NOOP("ThumbView", "Reject")};
    changePhoto(version, Options::tag, tag, QCoreApplication::translate("ThumbView", names[tag]));
}

void Marks::setLabel(const DbID &version, int label)
{
    changePhoto(version, Options::label, label, QCoreApplication::translate("LabelPopup", "Set Label: ") + labelName(label));
}

QString Marks::labelName(int label)
{
    static const char *const names[] = {QT_TRANSLATE_NOOP("LabelPopup", "None"), QT_TRANSLATE_NOOP("LabelPopup", "Red"), QT_TRANSLATE_NOOP("LabelPopup", "Yellow"),
                                        QT_TRANSLATE_NOOP("LabelPopup", "Green"), QT_TRANSLATE_NOOP("LabelPopup", "Blue"), QT_TRANSLATE_NOOP("LabelPopup", "Purple")};
    return QCoreApplication::translate("LabelPopup", names[label]);
}
