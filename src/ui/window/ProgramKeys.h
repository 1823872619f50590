#pragma once

#include "core/application/ImageWindowKeys.h"

class ZoltriMainWindow;

/// What lower rooms want of the main window for the keys of the whole program.
class ProgramKeys : public ImageWindow
{
public:
    explicit ProgramKeys(ZoltriMainWindow *window);
    ~ProgramKeys() override;

    // The window as such
    bool isReady() const override;
    const QObject *mainWindow() const override;
    void openFile(const QString &path) override;
    bool clearImageOnlyMode() override;

    // The tool in the user's hand
    QKeySequence panKey() const override;
    void beginPanOverride() override;
    void endPanOverride() override;
    bool isCropping() const override;
    void choosePanTool() override;
    void cancelCrop() override;

private:
    ZoltriMainWindow *const m_window;
    bool m_isPanOverride = false;
};
