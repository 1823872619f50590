#pragma once

#include <QObject>

class QToolButton;

/// Ratings, colour labels, flags and rotation: runs these actions on the selected photos, and shows the values of the
/// photo being edited in the tool bar.
class RatingControls : public QObject
{
    Q_OBJECT

public:
    explicit RatingControls(QObject *parent);

    /// Creates a button that sets a red label, or removes the photo's label. Its menu has all labels.
    QToolButton *createLabelButton(QWidget *parent);
    void showPhoto();

private:
    void rate(int stars);
    void setLabel(int label);
    void setFlag(int flag);
    void rotate(int turns);

    QToolButton *m_labelButton = nullptr;
};
