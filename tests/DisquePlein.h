#pragma once
// While it exists, no file of this process can grow beyond that size, as on a full disk.
#include <signal.h>
#include <sys/resource.h>

class DisquePlein {
public:
    explicit DisquePlein(rlim_t AOctets) : FSignal(signal(SIGXFSZ, SIG_IGN)) {
        getrlimit(RLIMIT_FSIZE, &FAvant);
        rlimit plein = {.rlim_cur = AOctets, .rlim_max = FAvant.rlim_max};
        setrlimit(RLIMIT_FSIZE, &plein);
    }
    ~DisquePlein() {
        setrlimit(RLIMIT_FSIZE, &FAvant);
        signal(SIGXFSZ, FSignal);
    }
    DisquePlein(const DisquePlein&) = delete;

private:
    sighandler_t FSignal;
    rlimit FAvant;
};
