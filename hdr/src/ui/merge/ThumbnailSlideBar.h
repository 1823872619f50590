#pragma once

#include <QWidget>

class QListView;
class QPushButton;
class SourcePhotos;

/// The strip of exposures below the image, with buttons to add and remove photos.
class ThumbnailSlideBar : public QWidget
{
    Q_OBJECT
public:
    static constexpr QSize pictureSize{86, 86};

    enum SelectPolicy {
        SingleSelect, ///< the viewer shows the active photo
        MultiSelect,  ///< each click selects or deselects a photo
    };

    explicit ThumbnailSlideBar(SourcePhotos &photos, QWidget *parent = nullptr);

    /// -1 if there are no photos.
    int active() const;
    /// Selects only this photo. Emits activeChanged() even if it was active already, because it may look different now.
    void activate(int index);
    QList<int> selected() const;
    /// MultiSelect selects all photos first. SingleSelect activates the photo that was active before.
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
