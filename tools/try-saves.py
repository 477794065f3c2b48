#!/usr/bin/env python3
"""Tries what becomes of a town when the game is killed, its disk is full, its files are damaged or copied over each other.

    tools/try-saves.py bits [COUNT]     turns single bits anywhere in the folder of a killed game
    tools/try-saves.py kills [COUNT]    kills the server while a player writes
    tools/try-saves.py disk [COUNT]     lets the disk be full while a player writes
    tools/try-saves.py copies [COUNT]   copies kept, older, half and foreign files over a save, and starts the game twice at once

Build the game first with ./play. PROGRAM names another program than out/game/marrowby. The trials take minutes, so no test runs them.
"""
import collections, hashlib, hmac, json, os, random, resource, shlex, shutil, signal, sqlite3, subprocess, sys, tempfile, threading, time, urllib.error, urllib.request, uuid

PROGRAM = shlex.split(os.environ.get("PROGRAM", "out/game/marrowby"))
DEVICE = "try-saves"


class Town:
    """A game server on a folder, as a process that can be killed."""

    def __init__(self, folder, largest_file=None):
        def limit():
            signal.signal(signal.SIGXFSZ, signal.SIG_IGN)  # A write that is too long fails instead, as on a full disk.
            resource.setrlimit(resource.RLIMIT_FSIZE, (largest_file, largest_file))

        # The runtime keeps its code in a large file of its own, unless it is told not to.
        environment = {**os.environ, "DOTNET_EnableWriteXorExecute": "0"}
        self.process = subprocess.Popen([*PROGRAM, "--server", "--sample-household", "--data", folder], stdout=subprocess.PIPE, stderr=subprocess.DEVNULL,
                                        text=True, env=environment, preexec_fn=limit if largest_file else None)
        line = self.process.stdout.readline()
        if "http" not in line:
            raise RuntimeError("the server does not start")
        self.address = next(word for word in line.split() if word.startswith("http")).rstrip(".")
        self.secret = open(os.path.join(folder, "secret.txt")).read().strip().encode()
        self.token = ""

    def sign_in(self):
        path = "/authenticator/sign_in"
        md5 = lambda text: hashlib.md5(text.encode()).hexdigest()
        challenge = self.send("POST", path)[1]["WWW-Authenticate"].split('"')
        realm, nonce = challenge[1], challenge[3]
        password = hmac.new(self.secret, (DEVICE + nonce).encode(), hashlib.sha256).hexdigest()
        response = md5(f"{md5(f'{DEVICE}:{realm}:{password}')}:{nonce}:{md5('POST:' + path)}")
        answer = f'Digest username="{DEVICE}", realm="{realm}", nonce="{nonce}", uri="{path}", response="{response}"'
        self.token = json.loads(self.send("POST", path, authorization=answer)[2])["access_token"]

    def send(self, verb, path, form="", authorization=None):
        headers = {"Authorization": authorization or f'Token token="{self.token}"', "Request-Id": uuid.uuid4().hex[:22]}
        if form:
            headers["Content-MD5"] = hmac.new(self.secret, (path + form + self.token).encode(), "md5").hexdigest()
        request = urllib.request.Request(self.address + path, form.encode(), headers, method=verb)
        try:
            with urllib.request.urlopen(request, timeout=60) as answer:
                return answer.status, answer.headers, answer.read()
        except urllib.error.HTTPError as refusal:
            return refusal.code, refusal.headers, refusal.read()

    def load(self):
        """The player's town. A notice about a damaged save comes first, once."""
        for _ in range(2):
            status, _, body = self.send("POST", "/api/user/modernize")
            if status == 200:
                return json.loads(body)
        raise RuntimeError(f"locked out: {status} {body.decode()[:200]}")

    def buy(self):
        """Spends one crystal. True when the server has said that it is done."""
        return self.send("POST", "/api/items/vend", "mst_item_id=101&amount=1")[0] == 200

    def build(self):
        """Lays a piece of road somewhere, if the place is free."""
        place = f"u={random.randrange(60, 90)}&v={random.randrange(30, 50)}"
        self.send("POST", "/api/facilities", f"mst_facility_id=201&direction=0&pay_with=money&{place}")

    def kill(self):
        self.process.kill()
        self.process.wait()

    def close(self):
        self.process.terminate()
        self.process.wait()


def crystals(town):
    return town["user"]["status"]["crystal"]


def belongings(town):
    """What time alone doesn't change."""
    return crystals(town), town["items"], {facility["id"] for facility in town["facilities"]}, {person["id"] for person in town["avatars"]}


def bits(folder, count):
    town = Town(folder)
    town.sign_in()
    before = town.load()
    for _ in range(20):
        town.buy()
    sound = town.load()
    town.kill()
    files = {name: open(os.path.join(folder, name), "rb").read() for name in os.listdir(folder)}
    results = collections.Counter()
    for _ in range(count):
        trial = tempfile.mkdtemp(prefix="marrowby-bit-")
        bit = random.randrange(8 * sum(map(len, files.values())))
        for name, data in files.items():
            data = bytearray(data)
            if 0 <= bit < 8 * len(data):
                data[bit // 8] ^= 1 << bit % 8
                damaged = f"bit {bit} of {name}"
            bit -= 8 * len(files[name])
            open(os.path.join(trial, name), "wb").write(data)
        town = None
        try:
            town = Town(trial)
            town.sign_in()
            after = town.load()
            result = "the same town" if belongings(after) == belongings(sound) else "the last minute lost" if belongings(after)[2:] == belongings(before)[2:] and crystals(after) <= crystals(before) else "MORE LOST"
        except Exception as fault:  # Whatever it is, the player stands outside.
            result = f"LOCKED OUT: {fault}"
        if town:
            town.kill()
        if result != "the same town":
            print(f"{damaged}: {result}", flush=True)
        results[result.split(":")[0]] += 1
        shutil.rmtree(trial)
    return results


def kills(folder, count):
    results = collections.Counter()
    for _ in range(count):
        town = Town(folder)
        town.sign_in()
        start, done = crystals(town.load()), []

        def write():
            try:
                while start - len(done) > 10 and town.buy():
                    done.append(1)
            except OSError:
                pass  # The server has been killed.

        writer = threading.Thread(target=write)
        writer.start()
        time.sleep(random.uniform(0.05, 1))
        town.kill()
        writer.join()
        town = Town(folder)
        town.sign_in()
        spent = start - crystals(town.load())
        town.kill()

        # The last one may have been done without an answer.
        results["all answered writes are there" if spent - len(done) in (0, 1) else f"ANSWERED {len(done)}, FOUND {spent}"] += 1
        results["writes"] += len(done)
        if start < 200:
            shutil.rmtree(folder)
            os.mkdir(folder)
    return results


def disk(folder, count):
    results = collections.Counter()
    for _ in range(count):
        town = Town(folder)
        town.sign_in()
        start = crystals(town.load())
        town.close()
        largest = max(os.path.getsize(os.path.join(folder, name)) for name in os.listdir(folder))
        town = Town(folder, largest + random.randrange(100_000))
        kept = refused = 0
        try:
            town.sign_in()
            for _ in range(60):
                if town.buy():
                    kept += 1
                else:
                    refused += 1
        finally:
            town.kill()
        town = Town(folder)
        town.sign_in()
        spent = start - crystals(town.load())
        town.kill()
        results["all kept writes are there" if spent == kept else f"KEPT {kept}, FOUND {spent}"] += 1
        results["kept writes"] += kept
        results["refused writes"] += refused
        if start < 200:
            shutil.rmtree(folder)
            os.mkdir(folder)
    return results


played = set()


def play(folder, purchases, end=Town.close):
    """Plays a while on a folder, and remembers what the town was like in the end."""
    town = Town(folder)
    town.sign_in()
    town.load()
    for _ in range(purchases):
        town.build()
    end(town)
    played.add(records(folder, "town.db"))
    return folder


def records(folder, name, with_log=True):
    """All that a file tells of the players; None when it can't be read."""
    with tempfile.TemporaryDirectory(prefix="marrowby-look-") as copy:
        for ending in ("", "-wal") if with_log else ("",):
            if os.path.exists(os.path.join(folder, name + ending)):
                shutil.copy(os.path.join(folder, name + ending), os.path.join(copy, "town.db" + ending))
        try:
            save = sqlite3.connect(os.path.join(copy, "town.db"))
            # Counted, because a log that belongs to another file can make rows stand twice.
            return frozenset(collections.Counter(save.execute("SELECT household, kind, id, body FROM record")).items())
        except sqlite3.DatabaseError:
            return None


def towns(folder):
    """The towns that lie in a folder, as their players left them. A log that belongs to another file doesn't count."""
    files = [name for name in os.listdir(folder) if name.startswith("town") and not name.endswith(("-wal", "-shm"))]
    return {next((town for town in (records(folder, name), records(folder, name, with_log=False)) if town in played), None) for name in files} - {None}


def make_old(folder):
    """Turns a save into one of the first program, which had neither digests nor a twin."""
    save = sqlite3.connect(os.path.join(folder, "town.db"))
    for table in ("record", "setting", "account"):
        save.execute(f"ALTER TABLE {table} DROP COLUMN digest")
    save.execute("DROP TABLE transfer")
    save.execute("DROP TABLE social")
    save.execute("DELETE FROM setting WHERE name NOT IN ('began', 'first-day')")
    save.commit()
    save.close()
    os.remove(os.path.join(folder, "town.db.twin"))
    return folder


def copy(source, folder, names=None):
    for name in names or os.listdir(source):
        shutil.copy(os.path.join(source, name), folder)


def started_twice(folder, other):
    """Two starts on an older program's save at nearly the same moment."""
    sound = records(make_old(play(folder, 5)), "town.db")
    starts = []
    for wait in (random.uniform(0, 0.2), 0):
        starts.append(subprocess.Popen([*PROGRAM, "--server", "--data", folder], stdout=subprocess.PIPE, stderr=subprocess.DEVNULL, text=True))
        time.sleep(wait)
    for start in starts:
        start.stdout.readline()
    for start in starts:
        start.kill()
        start.wait()
    return sound


def kept_folder(folder, other):
    """A kept folder, whose logs were empty and lacking then, over one whose last game was killed."""
    copy(play(folder, 5), other)
    play(folder, random.randrange(60))
    play(folder, random.randrange(60), Town.kill)
    copy(other, folder, [name for name in os.listdir(other) if not name.endswith("-wal")])


def lone_file(folder, other):
    """Only town.db, over a game just begun."""
    play(folder, 3, random.choice((Town.close, Town.kill)))
    copy(play(other, 30), folder, ["town.db"])
    return records(other, "town.db")


def older_folder(folder, other):
    """A folder of the first program over a game just begun."""
    play(folder, 3, random.choice((Town.close, Town.kill)))
    copy(make_old(play(other, 30)), folder)
    return records(other, "town.db")


def half_folder(folder, other):
    """A copy of a folder that was broken off, over another save."""
    play(folder, random.randrange(30), random.choice((Town.close, Town.kill)))
    play(other, random.randrange(30), random.choice((Town.close, Town.kill)))
    names = os.listdir(other)
    random.shuffle(names)
    names = names[:random.randrange(1, len(names) + 1)]
    copy(other, folder, names)
    last = os.path.join(folder, names[-1])
    os.truncate(last, random.randrange(os.path.getsize(last) + 1))


def cloud_drive(folder, other):
    """Two machines have played on with the same save, and a cloud drive has put together what it had of both."""
    copy(play(folder, 5), other)
    play(folder, random.randrange(1, 20))
    play(other, random.randrange(1, 20))
    shutil.copy(os.path.join(other, "town.db"), os.path.join(folder, random.choice(("town.db", "town.db.twin", "town (conflicted copy).db"))))


def copies(_, count):
    results = collections.Counter()
    for _ in range(count):
        for mix in (started_twice, kept_folder, lone_file, older_folder, half_folder, cloud_drive):
            folder, other = (tempfile.mkdtemp(prefix="marrowby-copy-") for _ in range(2))
            played.clear()
            wanted = mix(folder, other)
            sound = towns(folder)
            try:
                Town(folder).kill()
                opened = records(folder, "town.db")
                result = ("A TOWN IS GONE" if wanted and wanted not in towns(folder) else "nothing sound was left" if not sound else "A MIXTURE OPENED" if opened not in played
                          else "THE WRONG TOWN OPENED" if opened != (wanted or opened)
                          else "A TOWN IS GONE" if sound - towns(folder) else "a sound town opened, the others are kept")
            except Exception as fault:
                result = f"LOCKED OUT: {fault}"
            results[f"{mix.__name__}: {result}"] += 1
            shutil.rmtree(folder)
            shutil.rmtree(other)
    return dict(sorted(results.items()))


if __name__ == "__main__":
    trials = {"bits": (bits, 1000), "kills": (kills, 100), "disk": (disk, 25), "copies": (copies, 10)}
    if len(sys.argv) < 2 or sys.argv[1] not in trials:
        sys.exit(__doc__)
    trial, usual = trials[sys.argv[1]]
    home = tempfile.mkdtemp(prefix="marrowby-try-")
    try:
        for result, number in trial(home, int(sys.argv[2]) if len(sys.argv) > 2 else usual).items():
            print(f"{number:7} {result}")
    finally:
        shutil.rmtree(home)
