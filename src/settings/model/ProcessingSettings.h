#pragma once

class Settings;

/// The settings that the pipeline reads. Held as shared_ptr<const ProcessingSettings>, so that they never change.
using ProcessingSettings = Settings;
