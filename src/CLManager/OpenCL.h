#pragma once

// Include this header in every file that uses OpenCL. It makes failed calls throw cl::Error.
#define CL_TARGET_OPENCL_VERSION 120 // some versions of opencl.hpp call a function of 1.2
#define CL_HPP_TARGET_OPENCL_VERSION 110
#define CL_HPP_MINIMUM_OPENCL_VERSION 110
#define CL_HPP_ENABLE_EXCEPTIONS
#include <CL/opencl.hpp>
