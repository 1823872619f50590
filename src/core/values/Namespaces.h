#pragma once

/// The base of the program's own XML and XMP namespaces. Never change it, because users' files contain it.
#define GLINTMARK_NAMESPACE_BASE "http://ns.glintmark.example/"
