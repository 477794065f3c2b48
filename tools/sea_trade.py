"""The sea trade of the simulated player: which round he sails, what he barters on the way, and how his ship grows.

He reckons every round that his friendships allow with the goods that he can spare, and takes the one that brings most for the
time until he can unload again. Weather and pirates take a few containers; orders and parties are left out.
"""
import json
from collections import Counter, defaultdict
from functools import lru_cache
from math import sqrt
from pathlib import Path

MASTER = Path(__file__).parent.parent / "content" / "master"
HOME = 1
LOST = 0.03                                           # containers that weather and pirates take, a leg
VISIT, CHARM = 10, 2                                  # friendship for a visit, and for a charming crew
SHARE = {"InSilo": 1 / 16, "InBarn": 1 / 4}           # see ShipRules.DerivedPrice
BETTER_SHIP = 4000                                    # coins that a piece is worth besides if the ship grows by it
RAW_TOOL, FINE_TOOL = "whetstone", "ship_plan"
PARTS = ("Capacity", "Durability", "Velocity", "Fuel")


def table(name):
    return json.loads((MASTER / f"{name}.json").read_text("utf-8"))


class Sea:
    """The tables of the sea trade."""

    def __init__(self, items, price):
        self.items, self.price, self.key = items, price, {r["keyword"]: i for i, r in items.items()}
        self.setting = table("tradeSetting")
        self.cities = {r["id"]: r for r in table("cities")}
        self.dealt = {(r["mstCityId"], r["productId"]): r["localPrice"] for r in table("cityProducts") if r["category"] == "Item"}
        self.upgrades = {(r["category"], r["level"]): r for r in table("tradeShipUpgrades")}
        self.steps = defaultdict(list)
        for r in table("cityLevels"):
            self.steps[r["mstCityId"]].append(r["rangeMin"])
        routes, opened = {r["id"]: r for r in table("oceanRoutes")}, table("cityFriendshipActivations")
        self.routes = [(routes[r["activationId"]], r["mstCityId"], r["requiredLevel"]) for r in opened if r["activationType"] == "OceanRoute"]
        wanted = {r["activationId"]: r["requiredLevel"] for r in opened if r["activationType"] == "CityProduct"}
        self.wares, self.crafts = defaultdict(list), defaultdict(list)        # city: (item, price, friendship, talking)
        for r in table("cityProducts"):
            if r["category"] == "Item" and r["payment"] != "Nothing":
                self.wares[r["mstCityId"]].append((r["productId"], r["localPrice"], wanted[r["id"]], r["requiredTalkingLevel"]))
        self.refine()

    def refine(self):
        """Craftsmen: a refined ware costs what fails as well, and the tool of each try."""
        tools = {i: min(p for (_, item), p in self.dealt.items() if item == self.key[i]) for i in (RAW_TOOL, FINE_TOOL)}
        helps = {r["useMstItemId"]: r["bonusSuccessProbability"] for r in table("enhanceTools")}
        cost = {}
        for r in sorted(table("enhanceProducts"), key=lambda r: r["category"] == "Advance"):
            tool = FINE_TOOL if r["category"] == "Advance" else RAW_TOOL
            base = cost.get(r["baseMstItemId"]) or min(p for (_, item), p in self.dealt.items() if item == r["baseMstItemId"])
            cost[r["resultMstItemId"]] = price = round((base + tools[tool]) / (helps[self.key[tool]] / 100 + 0.1))
            city = next(c for c, row in self.cities.items() if row["enhanceCategory"] == r["category"])
            self.crafts[city].append((r["resultMstItemId"], price, 1, 0))

    @lru_cache(None)
    def local(self, city, item):
        return self.dealt.get((city, item)) or max(1, int(sqrt(self.price[item] * SHARE.get(self.items[item]["stored"], 0.25))))


class Ship:
    def __init__(self, town):
        self.t, self.sea = town, Sea(town.d.items, town.d.price)
        self.level, self.friends, self.crew, self.need = Counter({p: 1 for p in PARTS}), Counter(), [], Counter()
        self.hold, self.coins, self.place, self.round, self.arrives = Counter(), 0, HOME, [], 0
        self.voyages = 0

    def power(self, part):
        return self.sea.upgrades[part, self.level[part]]["amount"]

    def friendship(self, city):
        return sum(self.friends[city] >= least for least in self.sea.steps[city]) - 1

    def talking(self):
        return sum(sum(p.talking >= step for step in self.t.d.skill_steps) for p in self.crew)

    def room(self):
        return int(self.power("Capacity")) - max(1, len(self.crew))

    def call(self, player):
        """Whatever there is to do for the ship now. Gives the taps that it took."""
        t = self.t
        if t.rank < self.sea.setting["requiredRankLevel"] or t.now < self.arrives:
            return 0
        if self.round and self.place != self.round[0][0]:
            self.land()
        if self.place != HOME:
            self.sail()
            return 6
        self.grow()
        self.man()
        return 8 if self.crew and self.plan(player) else 0

    def land(self):
        self.place, ware, distance = self.round[0]
        t = self.t
        t.gain_exp(distance // 6)
        t.gain_rank(distance // 100)
        self.voyages += 1
        for item in list(self.hold.elements()):
            if t.dice.random() < LOST:
                self.hold[item] -= 1
        if self.place != HOME:
            self.friends[self.place] += VISIT + distance // 60 + CHARM
            self.hold, self.coins = self.deal(self.place, self.hold, self.coins, ware)
            return
        for item, amount in self.hold.items():
            t.put(item, amount)
        t.money += self.coins
        for sailor in self.crew:
            sailor.free_at = t.now
        self.hold, self.coins, self.round = Counter(), 0, []

    def sail(self):
        self.round = self.round[1:]
        self.arrives = self.t.now + self.round[0][2] / self.power("Velocity")

    # at home
    def grow(self):
        """Better parts, as soon as their wares are there."""
        for part in PARTS:
            step = self.next_part(part)
            if step and self.t.has(step):
                self.t.use(step)
                self.level[part] += 1

    def next_part(self, part):
        """No part runs far ahead of the others: they rise grade by grade."""
        row = self.sea.upgrades.get((part, self.level[part] + 1))
        if not row or self.level[part] - min(self.level.values()) > 2:
            return None
        return [(row[f"mstItemId{n}"], row[f"amount{n}"]) for n in (1, 2, 3) if row[f"mstItemId{n}"]]

    def wanted(self):
        need = Counter()
        for part in PARTS:
            for item, amount in self.next_part(part) or []:
                need[item] += amount
        return need

    def man(self):
        """One sailor more for every dozen containers; a good purse sends them to school."""
        t, places = self.t, 1 + int(self.power("Capacity")) // 13
        people = [p for p in t.workers() if p.free_at <= t.now and t.age(p) < 44]
        self.crew = sorted(people, key=lambda p: -p.talking)[:places]
        for sailor in self.crew:
            level = sum(sailor.talking >= step for step in t.d.skill_steps)
            course = next((c for c in t.d.courses if c["skillType"] == "Talking" and c["skillLevel"] == level), None)
            if course and t.money > 3 * course["requiredMoney"]:
                t.pay(course["requiredMoney"], "school")
                sailor.talking += course["gainedSkillPoint"]

    def plan(self, player):
        best = max(self.rounds(player), key=lambda plan: plan[0], default=(0,))
        if best[0] <= 0:
            self.crew = []
            return False
        _, stops, load, coins, coal = best
        t = self.t
        t.use(load.items())
        t.money -= coins
        t.pay(coal, "coal")
        self.hold, self.coins, self.round = load, coins, [(HOME, None, 0)] + stops
        for sailor in self.crew:
            sailor.free_at = 10 ** 9
        self.sail()
        return True

    def rounds(self, player):
        """All rounds of up to three cities: (coins a minute, stops, load, coins, coal)."""
        t, speed, purse = self.t, self.power("Velocity"), int(self.power("Durability")) * self.sea.setting["baseEditMoneyRate"]
        need = self.need = self.wanted()
        open_routes = defaultdict(list)
        for route, city, level in self.sea.routes:
            if city == HOME or self.friendship(city) >= level:
                open_routes[route["fromMstCityId"]].append((route["toMstCityId"], route["distance"]))
        coins = min(purse, max(0, t.money // 2))

        def worth(item, count):
            """What so many pieces more are worth at home."""
            have, shelf = t.stock[item], player.shelf(self.sea.items[item]["stored"].replace("In", "")) * 2
            short = max(0, need[item] - have)
            return sum(self.sea.price[item] * (0.95 if have + n < shelf else 0.5) + (BETTER_SHIP if n < short else 0) for n in range(count))

        def given(item, count):
            """What so many pieces would have brought at home."""
            have, shelf = t.stock[item], player.shelf(self.sea.items[item]["stored"].replace("In", "")) * 2
            return sum(self.sea.price[item] * (0.95 if have - 1 - n < shelf else 0.5) for n in range(count))

        def onward(place, stops, length):
            for city, distance in open_routes[place]:
                if city == HOME:
                    yield stops + [(HOME, distance)], length + distance
                elif len(stops) < 3 and city not in [s[0] for s in stops[-1:]]:
                    yield from onward(city, stops + [(city, distance)], length + distance)

        for stops, length in onward(HOME, [], 0):
            minutes = length / speed
            coal = int(minutes / 10) * self.sea.price[self.sea.key["coal"]]
            spare_room = self.room() - max(0, int((minutes - self.power("Fuel")) / 10))
            if spare_room < 2:
                continue
            time = max(minutes + 2 * len(stops), len(stops) * player.gap if player.gap > 40 else 0)
            loads = [self.load(player, stops[0][0], spare_room, rate) for rate in (15, 25, 40, 70, 120)]
            if any(self.sea.cities[city]["canMoneyTrade"] for city, _ in stops):
                loads.append(self.dearest(player, spare_room))
            for load in loads:
                for plan, hold, left in self.bargains(stops, load, coins):
                    gain = sum(worth(i, n) for i, n in hold.items()) + left - coins - coal - sum(given(i, n) for i, n in load.items())
                    gain += length / 6 * 2.5 + length / 100 * 15      # experience and rank count as they do for orders
                    yield gain / time, plan, load, coins, coal

    def load(self, player, city, room, rate):
        """The spare goods that are worth most there, if a local price unit brings so many coins."""
        pieces = []
        for item in [i for i in self.t.stock if i in self.sea.price]:
            gain = rate * self.sea.local(city, item) - self.sea.price[item]
            if gain > 0 and (spare := min(room, player.spare(item))) > 0:
                pieces.append((gain, item, spare))
        load = Counter()
        for _, item, spare in sorted(pieces, reverse=True):
            load[item] = min(spare, room - load.total())
        return +load

    def dearest(self, player, room):
        """Home's dearest spare goods, for a port that pays coins."""
        load = Counter()
        for item in sorted((i for i in self.t.stock if i in self.sea.price), key=lambda i: -self.sea.price[i]):
            load[item] = max(0, min(player.spare(item), room - load.total()))
        return +load

    def bargains(self, stops, hold, coins, done=()):
        city, distance = stops[0]
        if city == HOME:
            yield list(done) + [(HOME, None, distance)], hold, coins
            return
        for ware in [None] + self.offers(city) * (city not in [stop[0] for stop in done]):
            after, left = self.deal(city, hold, coins, ware)
            yield from self.bargains(stops[1:], after, left, (*done, (city, ware, distance)))

    def offers(self, city, crafts=False):
        return [w for w in self.sea.wares[city] + self.sea.crafts[city] * crafts if self.friendship(city) >= w[2] and self.talking() >= w[3]]

    def deal(self, city, hold, coins, ware):
        """First what the ship needs to grow, then what pays."""
        for offer in self.offers(city, crafts=True):
            short = self.need[offer[0]] - self.t.stock[offer[0]] - hold[offer[0]]
            if short > 0:
                hold, coins = self.trade(city, hold, coins, offer, short)
        return self.trade(city, hold, coins, ware) if ware else (hold, coins)

    def trade(self, city, hold, coins, ware, most=99):
        """Gives goods, cheapest for their local price first, for as many pieces as they and the coins buy."""
        item, price = ware[:2]
        hold, local, sea = hold.copy(), self.sea.local, self.sea
        goods = sorted((i for i in hold.elements() if i != item), key=lambda i: sea.price[i] / local(city, i))
        if sea.cities[city]["canMoneyTrade"]:
            price = max(1, int(price * (1 - self.friendship(city) / 10)))
            if most == 99 and price >= sea.price[item]:
                return hold, coins
            for i in goods:
                if local(city, i) // 2 > sea.price[i] * (1 if sea.items[i]["trade"] else 0.5):
                    coins += local(city, i) // 2
                    hold[i] -= 1
            count = min(most, coins // price, self.room() - hold.total())
            hold[item] += max(0, count)
            return +hold, coins - max(0, count) * price
        rate = float(sea.cities[city]["moneyRate"])
        purse = int(coins * rate) if price / rate < 0.9 * sea.price[item] else 0
        given, value = [], 0
        for i in goods:
            if most < 99 or sea.price[i] / local(city, i) < sea.price[item] / price:
                given.append(i)
                value += local(city, i)
        count = min(most, (value + purse) // price, self.room() - hold.total() + len(given))
        if count <= 0:
            return hold, coins
        paid = 0
        for i in given:
            if paid < count * price:
                paid += local(city, i)
                hold[i] -= 1
        hold[item] += count
        return +hold, coins - max(0, int((count * price - paid) / rate))
