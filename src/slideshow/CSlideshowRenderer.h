/*
 * Declares a renderer without slide data of its own: paint() asks the controller for the photo and
 * settings, and passes them through the private drawing steps.
 */
#pragma once

#include "images/view/IImageController.h"

class CSlideshowController;

/// Paints the current slide: background, frame, photo and captions. Never blocks.
class CSlideshowRenderer : public IImageRenderer
{
public:
    explicit CSlideshowRenderer(CSlideshowController *controller) : m_controller(controller) {}

    void paint(QPainter &painter, const QRect &exposed) override;
    IImageController *controller() const override;

private:
    void drawBackground(QPainter &painter, const QRect &slide) const;
    void drawImage(QPainter &painter, const QRect &image) const;
    void drawText(QPainter &painter, const QRect &slide, const QRect &image) const;

    // Not owned. Must not be null and must outlive this renderer, as painting uses it unchecked.
    CSlideshowController *const m_controller;
};
