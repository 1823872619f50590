#pragma once

/// Puts the OpenCL device to use if the user wants it. Drivers may take their time: until then, as without a device, the
/// processor makes the pictures.
void startOpenCL();
