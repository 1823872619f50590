#pragma once

#include <QWidget>

class QListView;
class QPushButton;
class SourcePhotos;

/// The strip of exposures below the picture, with the buttons to add and remove some.
class ThumbnailSlideBar : public QWidget
{
    Q_OBJECT
public:
    static constexpr QSize pictureSize{86, 86};

    enum SelectPolicy {
        SingleSelect, ///< the active photo shows
        MultiSelect,  ///< each click adds a photo or takes it out
    };

    explicit ThumbnailSlideBar(SourcePhotos &photos, QWidget *parent = nullptr);

    /// -1 without photos.
    int active() const;
    /// Selects just this one, and tells even if it was active already: it may look different now.
    void activate(int index);
    QList<int> selected() const;
    /// MultiSelect begins with all photos selected; after it the one is active that was so before.
    void setSelectPolicy(SelectPolicy policy);

    void setImportEnabled(bool enabled);
    void setRemoveEnabled(bool enabled);

signals:
    void importClicked();
    void removeClicked();
    void activeChanged();
    void selectionChanged();

protected:
    void keyReleaseEvent(QKeyEvent *event) override;

private:
    QPushButton *const m_import;
    QPushButton *const m_remove;
    QListView *const m_view;
    int m_activeBefore = -1;
};
