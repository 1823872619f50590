// PresetScript <file> <function>: runs the script of a preset, and writes the dictionary that the function returns.
//
// Scripts may come from untrusted sources, and Python code can't be restricted within its process. So the process
// itself is restricted: after reading the script, it can only compute and write its result, in at most two seconds and
// 256 MB. The result is JSON. Texts are strings; numbers are arrays that contain their text, because JSON doesn't
// distinguish 7.0 from 7.
#include <Python.h>

#include <linux/audit.h>
#include <linux/filter.h>
#include <linux/seccomp.h>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/syscall.h>

#include <cerrno>
#include <cstddef>
#include <cstdio>
#include <vector>

namespace {

#if defined(__x86_64__)
constexpr unsigned architecture = AUDIT_ARCH_X86_64;
#elif defined(__aarch64__)
constexpr unsigned architecture = AUDIT_ARCH_AARCH64;
#else
#error "Which system calls does this processor have?"
#endif

const char program[] = R"(
import sys, types, builtins, json
modules = {}
for name in ('audioop', 'array', 'binascii', 'cmath', 'errno', 'marshal', 'math', 'operator', 'select', '_sre', 'struct', 'string',
             'random', 'time'):
    try:
        modules[name] = __import__(name)
    except ImportError:
        pass

class Constants:
    def All(self):
        return []

class App:
    Constants = Constants()
    def Do(self, Environment, command, parameters=None, document=None):
        if not isinstance(Environment, dict):
            raise TypeError('Environment dictionary not given')
        if not isinstance(Environment.get('__callbackkey__'), int):
            raise TypeError('Invalid callback key given.')
        if parameters is not None and not isinstance(parameters, dict):
            raise TypeError('command parameters must be specified as a dictionary or a (dictionary, integer) tuple')

modules['OxrApp'] = types.ModuleType('OxrApp')
modules['OxrApp'].App = App()

def restricted_import(name, globals=None, locals=None, fromlist=(), level=0):
    if name not in modules:
        raise ImportError('presets can not import ' + name)
    return modules[name]

def refuse(*args, **keywords):
    raise PermissionError('presets can not do this')

allowed = dict(vars(builtins), __import__=restricted_import, open=refuse, reload=refuse, file=refuse)

def plain(value):
    if isinstance(value, dict):
        return {key: plain(item) for key, item in value.items() if isinstance(key, str) and isinstance(item, (dict, str, int, float))}
    if isinstance(value, str):
        return value
    return [str(int(value) if isinstance(value, bool) else value)]

with open(sys.argv[1], 'rb') as file:
    script = file.read()
lock()
space = {'__builtins__': allowed, '__name__': 'preset'}
exec(compile(script.rstrip(b'\0 \t\r\n') + b'\n', 'preset', 'exec'), space)
properties = space['ScriptProperties']() if 'ScriptProperties' in space else None
if isinstance(properties, dict) and not isinstance(properties.get('Host Version', ''), str):
    raise TypeError('Host Version')
try:
    result = space[sys.argv[2]]()
except SystemExit:
    result = {}
if not isinstance(result, dict):
    raise TypeError('no dictionary')
sys.stdout.write(json.dumps(plain(result)))
sys.stdout.flush()
)";

/// Restricts the process: from now on it can only compute, and use files that are already open.
PyObject *lock(PyObject *, PyObject *)
{
    std::vector<sock_filter> rules{
        BPF_STMT(BPF_LD | BPF_W | BPF_ABS, offsetof(seccomp_data, arch)),
        BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, architecture, 1, 0),
        BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_KILL_PROCESS),
        BPF_STMT(BPF_LD | BPF_W | BPF_ABS, offsetof(seccomp_data, nr)),
    };
    for (const unsigned call : {
#ifdef __SANITIZE_ADDRESS__
                                SYS_sigaltstack,
#endif
                                SYS_read, SYS_write, SYS_brk, SYS_mmap, SYS_munmap, SYS_mremap, SYS_madvise, SYS_futex,
                                SYS_clock_gettime, SYS_getrandom, SYS_rt_sigaction, SYS_rt_sigprocmask, SYS_rt_sigreturn, SYS_exit, SYS_exit_group}) {
        rules.push_back(BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, call, 0, 1));
        rules.push_back(BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_ALLOW));
    }
    rules.push_back(BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_ERRNO | EPERM));
    const sock_fprog filter{(unsigned short)rules.size(), rules.data()};
    if (prctl(PR_SET_NO_NEW_PRIVS, 1, 0, 0, 0) != 0 || prctl(PR_SET_SECCOMP, SECCOMP_MODE_FILTER, &filter) != 0)
        return PyErr_SetFromErrno(PyExc_OSError);
    Py_RETURN_NONE;
}

void limit(__rlimit_resource resource, rlim_t value)
{
    const rlimit limits{value, value};
    setrlimit(resource, &limits);
}

}

#ifdef __SANITIZE_ADDRESS__
/// The address sanitizer reserves terabytes of address space, so its allocator limits the memory instead of RLIMIT_AS.
extern "C" const char *__asan_default_options() { return "max_allocation_size_mb=256:allocator_may_return_null=1"; }
#endif

int main(int argc, char **argv)
{
    if (argc != 3)
        return 2;
    limit(RLIMIT_CPU, 2);
#ifndef __SANITIZE_ADDRESS__
    limit(RLIMIT_AS, 256 << 20);
#endif
    limit(RLIMIT_CORE, 0);

    PyConfig config;
    PyConfig_InitIsolatedConfig(&config);
    config.site_import = 0;
    config.parse_argv = 0;
    PyConfig_SetBytesArgv(&config, argc, argv);
    const PyStatus status = Py_InitializeFromConfig(&config);
    PyConfig_Clear(&config);
    if (PyStatus_Exception(status))
        return 2;
    static PyMethodDef lockMethod{"lock", lock, METH_NOARGS, nullptr};
    PyObject *const globals = PyModule_GetDict(PyImport_AddModule("__main__"));
    PyDict_SetItemString(globals, "lock", PyCFunction_New(&lockMethod, nullptr));
    const bool succeeded = PyRun_String(program, Py_file_input, globals, globals) != nullptr;
    if (!succeeded)
        PyErr_Print();
    std::fflush(nullptr);
    _exit(succeeded ? 0 : 1); // skips Python's shutdown, in which code of the script could run
}
