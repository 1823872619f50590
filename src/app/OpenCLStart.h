#pragma once

/// Starts the OpenCL device if the user has enabled it. Drivers may take long to start. Until then, and without a
/// device, the processor renders all pictures.
void startOpenCL();
