#pragma once

#include "Asset/container/SnooperHub.h"
#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QTimer>
#include <QWidget>

class QDropEvent;
class QTextEdit;
class VersionAsset;

/// Edits the keywords of the photos in Desk::targets() as a text: "Places; Paris, Sea". For several photos, it shows
/// the keywords of all of them, and uses other colours for those that not all photos have. New keywords are added to
/// all photos, and removed ones are removed from all.
///
/// Also edits the other fields with several texts: "Category" and "SupplementalCategory".
class KeywordSettingsWidget : public QWidget, private SettingsSnooper
{
    Q_OBJECT
public:
    explicit KeywordSettingsWidget(QWidget *parent = nullptr, const QString &field = QStringLiteral("keywordlist"));

    /// From now on, shows this photo instead of the selected ones, or none if `version` is null.
    void versionHover(const AssetPtr<VersionAsset> &version);
    void clearKeywordsFromEdit() { versionHover({}); }
    void addKeyword(const QString &keyword);
    /// Stores the typed text, and removes the focus.
    void forceClearFocus();
    QTextEdit *textEdit() const { return m_edit; }
    QSize sizeHint() const override { return {100, 72}; }

    /// Returns the change for the photos: keywords to be added, and those to be removed with a "-" before them.
    static QString changeText(const QStringList &held, const QString &typed);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    bool takeDragged(QDropEvent &event);
    struct Keywords
    {
        QMap<QString, int> counts; ///< the number of photos with each keyword
        QStringList ofHot;
        bool isRead = false;
    };
    void snoopedSettingsChanged(const QList<DbID> &versions, Settings *change) override;
    void follow();
    void read();
    void showKeywords(const Keywords &keywords);
    void editChanged();

    const QString m_field;
    QTextEdit *const m_edit;
    bool m_isSingle = false;
    DbID m_single;
    QList<DbID> m_photos; ///< the photos whose keywords are shown
    Keywords m_keywords;
    QString m_hotKeywords; ///< of the photo being edited, to detect changes
    QTimer m_soon;
    CatalogChores m_chores;
};
