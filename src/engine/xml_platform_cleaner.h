#pragma once

#include "platform/xml.h"

// A copy of the document for this build and this screen. An element that names
// platforms in "platform_include" children stays when one of them is ours; the
// names themselves are gone.
Xml XMLPlatformCleaner(const Xml& document);
