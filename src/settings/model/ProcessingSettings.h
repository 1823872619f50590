#pragma once

class Settings;

/// What the pipeline reads: a version's settings at one moment. Held as shared_ptr<const ProcessingSettings>, they never change.
using ProcessingSettings = Settings;
