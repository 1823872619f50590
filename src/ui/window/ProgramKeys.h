#pragma once

#include "core/application/ImageWindowKeys.h"

class ZoltriMainWindow;

/// Gives lower rooms access to the main window, for the shortcuts of the whole program.
class ProgramKeys : public ImageWindow
{
public:
    explicit ProgramKeys(ZoltriMainWindow *window);
    ~ProgramKeys() override;

    // The window
    bool isReady() const override;
    const QObject *mainWindow() const override;
    void openFile(const QString &path) override;
    bool clearImageOnlyMode() override;

    // The current tool
    QKeySequence panKey() const override;
    void beginPanOverride() override;
    void endPanOverride() override;
    bool isCropping() const override;
    bool isPicking() const override;
    void endPicking() override;
    void choosePanTool() override;
    void cancelCrop() override;

private:
    ZoltriMainWindow *const m_window;
    bool m_isPanOverride = false;
};
