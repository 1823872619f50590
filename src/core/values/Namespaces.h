#pragma once

/// The base of the program's own XML and XMP namespaces. It stands in people's files: never change it.
#define GLINTMARK_NAMESPACE_BASE "http://ns.glintmark.example/"
