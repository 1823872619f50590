#pragma once

#include "Asset/container/SnooperHub.h"
#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QTimer>
#include <QWidget>

class QDropEvent;
class QTextEdit;
class VersionAsset;

/// The keywords of the photos that the user means, as a text that he edits: "Places; Paris, Sea". Of several photos it shows all that
/// any of them has, in other colours what not all have. What he adds goes to all, what he takes out leaves all.
///
/// It also edits the other fields that hold several texts, "Category" and "SupplementalCategory".
class KeywordSettingsWidget : public QWidget, private SettingsSnooper
{
    Q_OBJECT
public:
    explicit KeywordSettingsWidget(QWidget *parent = nullptr, const QString &field = QStringLiteral("keywordlist"));

    /// Shows this photo from now on, whatever is selected; or none.
    void versionHover(const AssetPtr<VersionAsset> &version);
    void clearKeywordsFromEdit() { versionHover({}); }
    void addKeyword(const QString &keyword);
    /// Stores what has been typed.
    void forceClearFocus();
    QTextEdit *textEdit() const { return m_edit; }
    QSize sizeHint() const override { return {100, 72}; }

    /// What to tell the photos: keywords that come, and with a "-" those that go.
    static QString changeText(const QStringList &held, const QString &typed);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    bool takeDragged(QDropEvent &event);
    struct Keywords
    {
        QMap<QString, int> counts; ///< how many photos have each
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
    QList<DbID> m_photos; ///< whose keywords it shows
    Keywords m_keywords;
    QString m_hotKeywords; ///< in memory, to notice news
    QTimer m_soon;
    CatalogChores m_chores;
};
